/** `react-native-gesture-handler`, with the library's own eyes for what fingers do on a page. */
import LongPress from 'react-native-gesture-handler/lib/module/web/handlers/LongPressGestureHandler'
import Pan from 'react-native-gesture-handler/lib/module/web/handlers/PanGestureHandler'
import Pinch from 'react-native-gesture-handler/lib/module/web/handlers/PinchGestureHandler'
import Tap from 'react-native-gesture-handler/lib/module/web/handlers/TapGestureHandler'
import { GestureHandlerWebDelegate } from 'react-native-gesture-handler/lib/module/web/tools/GestureHandlerWebDelegate'
import Interactions from 'react-native-gesture-handler/lib/module/web/tools/InteractionManager'
import Handlers from 'react-native-gesture-handler/lib/module/web/tools/NodeManager'
import { tell } from './bridge'
import { isIos } from './system'
import { viewOf, type Props, type View } from './View'

const kinds: Record<string, new (delegate: object) => object> = {
  LongPressGestureHandler: LongPress,
  PanGestureHandler: Pan,
  PinchGestureHandler: Pinch,
  TapGestureHandler: Tap,
}

const configure = (tag: number, config: Props) => Handlers.getHandler(tag).setGestureConfig(config)

/** Android hears gestures only within the library's own root, and a window needs one of its own. */
function isHeard(view: View | null): boolean {
  if (isIos || view?.type === 'RNGestureHandlerRootView') return true
  return view !== null && view.type !== 'ModalHostView' && isHeard(view.parent)
}

const listeners = {
  current: {
    onGestureHandlerEvent: ({ nativeEvent }: Props) => tell('onGestureHandlerEvent', nativeEvent),
    onGestureHandlerStateChange: ({ nativeEvent }: Props) => tell('onGestureHandlerStateChange', nativeEvent),
  },
}

export const RNGestureHandlerModule = {
  createGestureHandler(kind: string, tag: number, config: Props) {
    Handlers.createGestureHandler(tag, new kinds[kind]!(new GestureHandlerWebDelegate()))
    configure(tag, config)
  },
  setGestureHandlerConfig: configure,
  configureRelations: (tag: number, relations: Props) =>
    Interactions.instance.configureInteractions(Handlers.getHandler(tag), relations),
  attachGestureHandler(tag: number, number: number, action: number) {
    const view = viewOf(number)!
    if (!isHeard(view)) throw new Error('Android hears no gesture outside a GestureHandlerRootView.')
    Handlers.getHandler(tag).init(view.element, listeners, action)
  },
  dropGestureHandler: (tag: number) => Handlers.dropGestureHandler(tag),
  flushOperations() {},
}
