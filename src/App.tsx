import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { PersistGate } from 'redux-persist/integration/react'
import { Navigator } from './navigation/Navigator'
import { loadFirstScreen } from './navigation/screens'
import { createStore } from './store'
import { KeyboardProvider } from './toolkit/components/KeyboardProvider'
import { KeyboardDoneBar } from './toolkit/components/KeyboardDoneBar'
import { MyImageViewer } from './toolkit/components/MyImageViewer'
import { MyLoader } from './toolkit/components/MyLoader'
import { MyPopUp } from './toolkit/components/MyPopUp'
import { ToastHost } from './toolkit/components/ToastHost'
import { AppDimensions } from './toolkit/theme'

/** Its code comes while the rest is being set up, so that the first thing people see is whole. */
const firstScreen = loadFirstScreen()
const { store, persistor } = createStore()

/** Browsers tell their safe area only once something is drawn; until then nothing is taken away. */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: AppDimensions.width, height: AppDimensions.height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/** The saved login is there before the first screen is drawn; what any screen may call up lies over all of them. */
export const App = () => (
  <SafeAreaProvider initialMetrics={metrics}>
    <KeyboardProvider>
      <Provider store={store}>
        <PersistGate persistor={persistor} onBeforeLift={() => firstScreen}>
          <Navigator />
          <MyImageViewer />
          <MyPopUp />
          <KeyboardDoneBar />
          <MyLoader />
          <ToastHost />
        </PersistGate>
      </Provider>
    </KeyboardProvider>
  </SafeAreaProvider>
)
