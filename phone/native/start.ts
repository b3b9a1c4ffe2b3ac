import * as Scheduler from 'scheduler'
import { drawZ, pressBack } from './back'
import { registerCallable } from './bridge'
import { expo } from './expo'
import { createRoot, fabric } from './fabric'
import { filesRead } from './files'
import { engineLoaded } from './layout'
import { moduleOf } from './modules'
import { restoreElements } from './pageGlobals'
import { followTouches } from './touches'
import { viewOf } from './View'
import { isKind } from './views/kinds'

const world = globalThis as unknown as Record<string, unknown> & { RN$stopSurface(tag: number): void }

/** The newest, as React Native numbers them. */
let rootTag = 1

Object.assign(world, {
  global: globalThis,
  RN$Bridgeless: true,
  // Phones have promises of their own, too.
  HermesInternal: { hasPromise: () => true },
  RN$registerCallableModule: registerCallable,
  nativeFabricUIManager: fabric,
  nativeRuntimeScheduler: Scheduler,
  nativeModuleProxy: new Proxy({}, { get: (_, name) => moduleOf(String(name)) }),
  process: {
    env: {
      EXPO_PUBLIC_SERVER: location.origin,
      EXPO_PUBLIC_SAMPLES: '1',
      // With these, the app uses the providers' own libraries.
      EXPO_PUBLIC_STRIPE_KEY: 'phone',
      EXPO_PUBLIC_FIREBASE_IOS_FILE: 'phone',
    },
  },
  __nativeComponentRegistry__hasComponent: isKind,
  // Libraries of the old kind ask for what views of that kind would have.
  RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
  RN$LegacyInterop_UIManager_getConstants: () => ({}),
  expo,
  /** For the libraries that have a thread of their own on phones. Without a listener, one hears no more. */
  followView(tag: number, follower: object, listener?: (event: string, detail: object) => void) {
    const followed = viewOf(tag)?.followed
    if (listener) followed?.set(follower, (type, detail) => listener(type.replace(/^top/, 'on'), detail))
    else followed?.delete(follower)
  },
  drawZ,
  pressBack,
  async startApp() {
    restoreElements()
    delete world.HermesInternal
    await Promise.all([filesRead, engineLoaded, ...Array.from(document.fonts, (font) => font.load())])
    const screen = document.getElementById('root')!
    if (screen.firstChild) {
      // Android draws the app anew, as for larger letters. `native/withActivityCode.ts` ends the old screens first.
      world.RN$stopSurface(rootTag)
      rootTag += 10
    } else followTouches(screen)
    createRoot(rootTag, screen)
    const registry = world.RN$AppRegistry as { runApplication(name: string, given: object): void }
    registry.runApplication('main', { rootTag, initialProps: {}, fabric: true })
  },
})

/** A phone has no address bar, but flows look there, and opening the app anew leads to the same screen. */
let navigation: unknown
Object.defineProperty(world, 'navigationRef', {
  get: () => navigation,
  set(ref: { addListener(event: string, listener: () => void): void }) {
    navigation = ref
    ref.addListener('state', () => history.replaceState(null, '', (world.address as () => string)()))
  },
})

/** What phones' own engine lacks, by its release: a call to it would end the app there. */
const missing: [object, string[]][] = [
  [Array, ['fromAsync']],
  [Intl, ['DisplayNames', 'DurationFormat', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']],
  [Map, ['groupBy']],
  [Object, ['groupBy']],
  [Promise, ['try', 'withResolvers']],
  [RegExp, ['escape']],
  [Uint8Array, ['fromBase64', 'fromHex']],
  [Uint8Array.prototype, ['toBase64', 'toHex']],
  [
    Iterator.prototype,
    ['drop', 'every', 'filter', 'find', 'flatMap', 'forEach', 'map', 'reduce', 'some', 'take', 'toArray'],
  ],
]
for (const [owner, names] of missing) for (const name of names) Reflect.deleteProperty(owner, name)

// Phones have none, and React would make one for each element.
Reflect.deleteProperty(console, 'createTask')
// React would note each step of its work, for which the clock that flows set has no function.
Reflect.deleteProperty(console, 'timeStamp')

// Nobody edits the app while it runs here. React's watch for that would load every module at once.
Object.defineProperty(world, '__ReactRefresh', { get: () => null, set() {} })
