/** `react-native-gesture-handler`, with the library's own eyes for what fingers do on a page. */
import LongPress from 'react-native-gesture-handler/lib/module/web/handlers/LongPressGestureHandler'
import Pan from 'react-native-gesture-handler/lib/module/web/handlers/PanGestureHandler'
import Pinch from 'react-native-gesture-handler/lib/module/web/handlers/PinchGestureHandler'
import Tap from 'react-native-gesture-handler/lib/module/web/handlers/TapGestureHandler'
import { GestureHandlerWebDelegate } from 'react-native-gesture-handler/lib/module/web/tools/GestureHandlerWebDelegate'
import Interactions from 'react-native-gesture-handler/lib/module/web/tools/InteractionManager'
import Handlers from 'react-native-gesture-handler/lib/module/web/tools/NodeManager'
import { tell } from './bridge'
import { viewOf, type Props } from './View'

const kinds: Record<string, new (delegate: object) => object> = {
  LongPressGestureHandler: LongPress,
  PanGestureHandler: Pan,
  PinchGestureHandler: Pinch,
  TapGestureHandler: Tap,
}

function configure(tag: number, config: Props) {
  Handlers.getHandler(tag).updateGestureConfig(config)
  Interactions.instance.configureInteractions(Handlers.getHandler(tag), config)
}

const listeners = {
  current: {
    onGestureHandlerEvent: ({ nativeEvent }: Props) => tell('onGestureHandlerEvent', nativeEvent),
    onGestureHandlerStateChange: ({ nativeEvent }: Props) => tell('onGestureHandlerStateChange', nativeEvent),
  },
}

export const RNGestureHandlerModule = {
  install: () => true,
  createGestureHandler(kind: string, tag: number, config: Props) {
    Handlers.createGestureHandler(tag, new kinds[kind]!(new GestureHandlerWebDelegate()))
    configure(tag, config)
  },
  updateGestureHandler: configure,
  attachGestureHandler: (tag: number, view: number) => Handlers.getHandler(tag).init(viewOf(view)!.element, listeners),
  dropGestureHandler: (tag: number) => Handlers.dropGestureHandler(tag),
  flushOperations() {},
}
