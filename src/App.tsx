import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { PersistGate } from 'redux-persist/integration/react'
import { features } from './features'
import { Shell } from './features/shell/Shell'
import { addRoutes } from './navigation/routeTable'
import { loadFirstScreen } from './navigation/screens'
import { createStore } from './store'
import { TapGuard } from './toolkit/taps/TapGuard'
import { AppDimensions } from './toolkit/theme/tokens'
import { KeyboardDoneBar } from './toolkit/ui/keyboard/KeyboardDoneBar'
import { KeyboardProvider } from './toolkit/ui/keyboard/KeyboardProvider'
import { Column } from './toolkit/ui/layout/Box'
import { MyImageViewer } from './toolkit/ui/media/MyImageViewer'
import { MyLoader } from './toolkit/ui/overlays/MyLoader'
import { MyPopUp } from './toolkit/ui/overlays/MyPopUp'
import { ToastHost } from './toolkit/ui/overlays/ToastHost'
import { CrashBoundary, Restarting } from './toolkit/ui/states/CrashBoundary'
import { StateNote } from './toolkit/ui/states/StateNote'

addRoutes(features)
// The first screen's code loads while the rest of the app starts.
loadFirstScreen()
const { store, persistor } = createStore()

/** Browsers report their safe area only after the first render. Until then, it is assumed to be the whole window. */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: AppDimensions.width, height: AppDimensions.height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/** The last resort: screens and overlays keep their crashes to themselves. */
const afterCrash = (retry: () => void) => (
  <Column fill ground="surface">
    <StateNote kind="crashed" onRetry={retry} />
  </Column>
)

/** The screens, and above them the overlays that any screen can open. Nothing is drawn until the saved state is restored. */
export const App = () => (
  <SafeAreaProvider initialMetrics={metrics}>
    <KeyboardProvider>
      <TapGuard>
        <Provider store={store}>
          <PersistGate persistor={persistor}>
            <CrashBoundary fallback={afterCrash}>
              <Shell />
            </CrashBoundary>
            <Restarting>
              <MyImageViewer />
              <MyPopUp />
              <KeyboardDoneBar />
              <MyLoader />
              <ToastHost />
            </Restarting>
          </PersistGate>
        </Provider>
      </TapGuard>
    </KeyboardProvider>
  </SafeAreaProvider>
)
