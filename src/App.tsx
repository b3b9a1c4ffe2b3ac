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

// The first screen's code loads while the rest of the app starts.
void loadFirstScreen()
const { store, persistor } = createStore()

/** Browsers report their safe area only after the first render. Until then, it is assumed to be the whole window. */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: AppDimensions.width, height: AppDimensions.height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/** The screens, and above them the overlays that any screen can open. Nothing is drawn until the saved state is restored. */
export const App = () => (
  <SafeAreaProvider initialMetrics={metrics}>
    <KeyboardProvider>
      <Provider store={store}>
        <PersistGate persistor={persistor}>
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
