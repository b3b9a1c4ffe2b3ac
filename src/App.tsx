import { startTransition, useEffect, useState, type ReactNode } from 'react'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { startAnew } from './core/session/session'
import { features } from './features'
import { Shell } from './features/shell/Shell'
import { followSession } from './navigation/followSession'
import { followStartLink, retryScreens } from './navigation/Navigator'
import { addRoutes } from './navigation/routeTable'
import { prepareStart } from './navigation/screens'
import { stateInFront } from './navigation/stateInFront'
import { createStore } from './store'
import { TapGuard } from './toolkit/taps/TapGuard'
import { AppDimensions } from './toolkit/theme/tokens'
import { KeyboardDoneBar } from './toolkit/ui/keyboard/KeyboardDoneBar'
import { KeyboardProvider } from './toolkit/ui/keyboard/KeyboardProvider'
import { Column } from './toolkit/ui/layout/Box'
import { LoaderHost } from './toolkit/ui/overlays/LoaderHost'
import { AlertHost } from './toolkit/ui/overlays/AlertHost'
import { ToastHost } from './toolkit/ui/overlays/ToastHost'
import { CrashBoundary, Restarting } from './toolkit/ui/states/CrashBoundary'
import { StateNote } from './toolkit/ui/states/StateNote'
import { keepUploads } from './toolkit/upload/keepUploads'

addRoutes(features)
const { store, restored } = createStore()
followSession(store)
void restored.then(() => keepUploads(store))

// For flows and the browser's console, to see what a screen has left for the next.
if (process.env.EXPO_PUBLIC_SAMPLES) Object.assign(globalThis, { store, stateInFront: () => stateInFront(store) })

/**
 * Waits for the saved state and sends for the first content. Then it draws the app in slices, so that the answer is read,
 * and its pictures load, in between.
 */
function OnceStarted({ children }: { children: ReactNode }) {
  const [isStarted, setStarted] = useState(false)
  useEffect(() => {
    // What can't be prepared loads when it is shown.
    void restored
      .then(() => Promise.all([store.dispatch(followStartLink()), store.dispatch(prepareStart())]))
      .finally(() => startTransition(() => setStarted(true)))
  }, [])
  return isStarted && children
}

/** Browsers report their safe area only after the first render. Until then, it is assumed to be the whole window. */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: AppDimensions.width, height: AppDimensions.height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/** The last resort: screens and overlays keep their crashes to themselves. The same again would crash again. */
function afterCrash(retry: () => void) {
  const restart = () => {
    store.dispatch(startAnew())
    retryScreens()
    retry()
  }
  return (
    <Column fill ground="surface">
      <StateNote kind="crashed" onRetry={restart} />
    </Column>
  )
}

/** The screens, and above them the overlays that any screen can open. Nothing is drawn until the saved state is restored. */
export const App = () => (
  <SafeAreaProvider initialMetrics={metrics}>
    <KeyboardProvider>
      <TapGuard>
        <Provider store={store}>
          <OnceStarted>
            <CrashBoundary fallback={afterCrash}>
              <Shell />
            </CrashBoundary>
            <Restarting>
              <AlertHost />
              <KeyboardDoneBar />
              <LoaderHost />
              <ToastHost />
            </Restarting>
          </OnceStarted>
        </Provider>
      </TapGuard>
    </KeyboardProvider>
  </SafeAreaProvider>
)
