import { Platform } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { PersistGate } from 'redux-persist/integration/react'
import { Navigator } from './navigation/Navigator'
import { createStore } from './store'
import { KeyboardProvider } from './toolkit/components/KeyboardProvider'
import { KeyboardDoneBar } from './toolkit/components/KeyboardDoneBar'
import { MyImageViewer } from './toolkit/components/MyImageViewer'
import { MyLoader } from './toolkit/components/MyLoader'
import { MyPopUp } from './toolkit/components/MyPopUp'
import { ToastHost } from './toolkit/components/ToastHost'

const { store, persistor } = createStore()

/** The saved login is there before the first screen is drawn; what any screen may call up lies over all of them. */
export const App = () => (
  <SafeAreaProvider>
    <KeyboardProvider>
      <Provider store={store}>
        <PersistGate persistor={persistor}>
          <Navigator />
          <MyImageViewer />
          <MyPopUp />
          {Platform.OS === 'ios' && <KeyboardDoneBar />}
          <MyLoader />
          <ToastHost />
        </PersistGate>
      </Provider>
    </KeyboardProvider>
  </SafeAreaProvider>
)
