/** React Native's own modules and those of its community, by the names under which JavaScript asks for them. */
import { NativeAnimatedModule } from './animations'
import { AppState } from './appState'
import { leaveApp } from './back'
import { tell } from './bridge'
import { dom } from './fabric'
import { RNGestureHandlerModule } from './gestures'
import { Networking, RNCNetInfo, WebSocketModule } from './network'
import { phone } from './phone'
import * as dialogs from './services/dialogs'
import * as gallery from './services/gallery'
import * as payments from './services/payments'
import { DialogManagerAndroid, PermissionsAndroid } from './services/permissions'
import * as pushes from './services/pushes'
import * as signIn from './services/signIn'
import * as storage from './services/storage'
import { isIos } from './system'
import { viewOf } from './View'

/** What the phone tells of its screen. Android counts its dots, of which a point has one here. */
function dimensions() {
  const size = { width: innerWidth, height: innerHeight, fontScale: phone.fontScale }
  const dots = { ...size, densityDpi: 480, scale: 1 }
  return isIos
    ? { window: { ...size, scale: 3 }, screen: { ...size, scale: 3 } }
    : { windowPhysicalPixels: dots, screenPhysicalPixels: { ...dots, height: innerHeight + phone.otherApp } }
}
addEventListener('resize', () => tell('didUpdateDimensions', dimensions()))

const links = {
  getInitialURL: async () => phone.startLink,
  canOpenURL: async () => true,
  async openURL(url: string) {
    if (!/^(https?|tel):/i.test(url)) throw new Error(`Unable to open URL: ${url}`)
    open(url)
  },
  openSettings: async () => void open('/nothing.txt?settings'),
}

/** Functions that ask for a setting of the phone's, which is off. */
const answerNo = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, (done: (isOn: boolean) => void) => done(false)]))

const isStill = (done: (isOn: boolean) => void) => done(matchMedia('(prefers-reduced-motion: reduce)').matches)

const announceForAccessibility = (text: string) => void phone.said.push(text)

const constants = (values: object) => ({ getConstants: () => values })

const modules: Record<string, object> = {
  ...dialogs.reactModules,
  ...gallery.reactModules,
  ...payments.reactModules,
  ...pushes.reactModules,
  ...signIn.reactModules,
  ...storage.reactModules,
  NativeDOMCxx: dom,
  // Every flag has the value that React Native gives it.
  NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => undefined }),
  NativePerformanceCxx: { now: () => performance.now(), timeOrigin: () => performance.timeOrigin },
  NativeMicrotasksCxx: { queueMicrotask: queueMicrotask.bind(globalThis) },
  NativeIdleCallbacksCxx: {
    requestIdleCallback: requestIdleCallback.bind(globalThis),
    cancelIdleCallback: cancelIdleCallback.bind(globalThis),
  },
  PlatformConstants: constants({
    isTesting: true,
    isDisableAnimations: false,
    reactNativeVersion: { major: 0, minor: 88, patch: 2 },
    ...(isIos
      ? { osVersion: '18.5', systemName: 'iOS', interfaceIdiom: 'phone', forceTouchAvailable: false }
      : { Version: phone.androidLevel, Release: '15', uiMode: 'normal', Model: 'phone', Brand: 'phone' }),
  }),
  DeviceInfo: { getConstants: () => ({ Dimensions: dimensions() }) },
  SourceCode: constants({ scriptURL: `${location.origin}/app.js` }),
  DevSettings: { addMenuItem() {}, setHotLoadingEnabled() {}, setIsShakeToShowDevMenuEnabled() {} },
  KeyboardController: {
    getConstants: () => ({ keyboardBorderRadius: 0 }),
    setInputMode() {},
    setDefaultMode() {},
    preload() {},
    dismiss() {},
    setFocusTo() {},
    viewPositionInWindow: async (tag: number) => viewOf(tag)!.element.getBoundingClientRect(),
  },
  KeyboardObserver: {},
  [isIos ? 'NativeAnimatedTurboModule' : 'NativeAnimatedModule']: NativeAnimatedModule,
  Networking,
  WebSocketModule,
  FileReaderModule: {},
  ExceptionsManager: {
    reportException: ({ message, stack }: { message: string; stack: { methodName: string }[] }) =>
      reportError(
        Object.assign(new Error(message), {
          stack: `${message}\n${stack.map(({ methodName }) => `    at ${methodName}`).join('\n')}`,
        }),
      ),
  },
  AppState,
  ImageLoader: {},
  ...(isIos ? { LinkingManager: links } : { IntentAndroid: links }),
  DeviceEventManager: { invokeDefaultBackPressHandler: leaveApp },
  StatusBarManager: {
    getConstants: () => ({ HEIGHT: 0, DEFAULT_BACKGROUND_COLOR: 0 }),
    setStyle() {},
    setHidden() {},
    setColor() {},
    setTranslucent() {},
    getHeight() {},
  },
  RNCNetInfo,
  RNGestureHandlerModule,
  RNCSafeAreaContext: constants({
    initialWindowMetrics: {
      frame: { x: 0, y: 0, width: innerWidth, height: innerHeight },
      insets: phone.safeArea,
    },
  }),
  ...(isIos && {
    SettingsManager: { getConstants: () => ({ settings: {} }), setValues() {}, deleteValues() {} },
    AccessibilityManager: {
      ...answerNo(
        'getCurrentBoldTextState',
        'getCurrentGrayscaleState',
        'getCurrentInvertColorsState',
        'getCurrentReduceTransparencyState',
        'getCurrentVoiceOverState',
      ),
      getCurrentReduceMotionState: isStill,
      announceForAccessibility,
    },
  }),
  ...(!isIos && {
    PermissionsAndroid,
    DialogManagerAndroid,
    AccessibilityInfo: {
      ...answerNo(
        'isTouchExplorationEnabled',
        'isAccessibilityServiceEnabled',
        'isInvertColorsEnabled',
        'isGrayscaleEnabled',
        'isHighTextContrastEnabled',
      ),
      isReduceMotionEnabled: isStill,
      announceForAccessibility,
    },
  }),
}

for (const [name, module] of Object.entries(modules))
  if (!name.endsWith('Cxx')) modules[name] = { addListener() {}, removeListeners() {}, ...module }

/** Null where this system has none of that name. */
export const moduleOf = (name: string): object | null => modules[name] ?? null
