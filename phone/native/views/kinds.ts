/** The native views, by the names that React Native knows them by. Any other is a plain box. */
import type { Props, View } from '../View'
import { Box } from './Box'
import { Camera } from './camera'
import { CardField } from './cards'
import { Wheels } from './dates'
import { Editor } from './editor'
import { Field, TextArea } from './fields'
import { KeyboardWatcher } from './keyboard'
import { Drawing, Picture, Shape } from './pictures'
import { NoBar, SafeArea, Screen, ScreenSwitch, Stack } from './screens'
import { EndRoom, PullToRefresh, Scroller } from './scrolling'
import { Spinner } from './spinner'
import { Letters, Paragraph, Span } from './text'
import { VideoView } from './video'
import { Window } from './windows'

const kinds: Record<string, typeof View> = {
  RCTView: Box,
  RCTText: Paragraph,
  RCTSelectableText: Paragraph,
  RCTVirtualText: Span,
  RCTRawText: Letters,
  RCTScrollView: Scroller,
  AndroidHorizontalScrollView: Scroller,
  RCTScrollContentView: Box,
  AndroidHorizontalScrollContentView: Box,
  PullToRefreshView: PullToRefresh,
  AndroidSwipeRefreshLayout: PullToRefresh,
  RCTSinglelineTextInputView: Field,
  RCTMultilineTextInputView: TextArea,
  AndroidTextInput: Field,
  EnrichedTextInputView: Editor,
  RNDateTimePicker: Wheels,
  CardField,
  ModalHostView: Window,
  RNSScreenStack: Stack,
  RNSScreen: Screen,
  RNSModalScreen: Screen,
  RNSScreenContainer: ScreenSwitch,
  RNSScreenNavigationContainer: ScreenSwitch,
  RNSScreenContentWrapper: Box,
  RNSScreenStackHeaderConfig: NoBar,
  RNCSafeAreaProvider: SafeArea,
  RNCSafeAreaView: Box,
  RCTImageView: Picture,
  ViewManagerAdapter_ExpoImage: Picture,
  ViewManagerAdapter_ExpoCamera: Camera,
  ViewManagerAdapter_ExpoVideo_VideoView: VideoView,
  ViewManagerAdapter_ExpoVideo_SurfaceVideoView: VideoView,
  RNSVGSvgView: Drawing,
  RNSVGSvgViewAndroid: Drawing,
  KeyboardControllerView: KeyboardWatcher,
  RNGestureHandlerRootView: Box,
  RNGestureHandlerButton: Box,
  ClippingScrollViewDecoratorView: EndRoom,
  ActivityIndicatorView: Spinner,
  AndroidProgressBar: Spinner,
}

const unknown = new Set<string>()

export function kindOf(type: string, props: Props | null): typeof View {
  if (type === 'AndroidTextInput' && props?.multiline) return TextArea
  if (type.startsWith('RNSVG')) return kinds[type] ?? Shape
  if (!kinds[type] && !unknown.has(type)) {
    unknown.add(type)
    console.error(`The phone's stand-in lacks the view ${type}.`)
  }
  return kinds[type] ?? Box
}

export const isKind = (type: string) => type in kinds
