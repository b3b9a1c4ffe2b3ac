import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native'
import { useState, type ReactNode } from 'react'
import { Provider, useStore } from 'react-redux'
import { scopedStore } from '@/core/store/drafts'
import type { AppState, AppThunk } from '@/core/store/state'
import { systemBack } from '@/platform/systemBack'
import { loadedLater } from '@/toolkit/screens/loadedLater'
import { useTapGuard } from '@/toolkit/taps/useTapGuard'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { CrashBoundary } from '@/toolkit/ui/states/CrashBoundary'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { formOf, scopeOf } from './flows'
import { targetOf } from './links'
import { routeTable } from './routeTable'
import { ScreenFocus } from './ScreenFocus'
import { isTabHome, tabs, tabWithHome } from './tabs'

/** Takes the place of a screen that can't be shown, and keeps the way back open. */
function StandIn({ name, children }: { name: string; children: ReactNode }) {
  const tab = tabWithHome(name)
  return (
    <Column fill ground="surface">
      <HeaderBar title={tab?.label ?? ''} hasBack={!tab} />
      <Column fill justify="center">
        {children}
      </Column>
    </Column>
  )
}

/** When a screen comes to the front, it takes the focus, and no double tap falls through to it. */
function Scene({ children }: { children: ReactNode }) {
  const isShown = useIsFocused()
  useTapGuard(isShown)
  return (
    <ScreenFocus isShown={isShown}>
      <OwnStore>{children}</OwnStore>
    </ScreenFocus>
  )
}

/** Shows the drafts of the flow that the screen belongs to, and its person while their login is missing. */
function OwnStore({ children }: { children: ReactNode }) {
  const store = useStore<AppState>()
  const navigation = useNavigation()
  const { key } = useRoute()
  const [own] = useState(() => {
    const state = navigation.getState() ?? { routes: [] }
    return scopedStore(store, scopeOf(state, key), formOf(state.routes, key))
  })
  return <Provider store={own}>{children}</Provider>
}

function makeScreen(name: string) {
  const source = routeTable.sources.get(name)
  if (!source) throw new Error(`No feature has the route ${name}.`)
  const Content = loadedLater(source, (retry) => (
    <StandIn name={name}>{retry ? <StateNote kind="offline" onRetry={retry} /> : <Spinner size="large" />}</StandIn>
  ))

  const afterCrash = (retry: () => void) => (
    <StandIn name={name}>
      <StateNote kind="crashed" onRetry={retry} />
    </StandIn>
  )
  const Screen = (props: object) => (
    <Scene>
      <CrashBoundary fallback={afterCrash} isLasting={isTabHome(name)}>
        <Content {...props} />
      </CrashBoundary>
    </Scene>
  )
  return Object.assign(Screen, { load: Content.load })
}

const made = new Map<string, ReturnType<typeof makeScreen>>()

/** The component of a route. Its code is loaded when it is first shown. */
export function screenOf(name: string) {
  const screen = made.get(name) ?? makeScreen(name)
  made.set(name, screen)
  return screen
}

/** Loads a screen's code before it is opened. */
export async function loadScreen(name: string) {
  if (routeTable.sources.has(name)) await screenOf(name).load()
}

/** Sends for what the app will show first: the screen that a link opens, or else the content of the first tab. */
export const prepareStart = (): AppThunk => async (dispatch) => {
  const home = tabs[0].routes[0]
  await loadScreen(home)
  const linked = targetOf(systemBack.startPath ?? '')
  if (linked) return void loadScreen(linked.name)

  const preload = (await routeTable.sources.get(home)?.())?.preload
  if (preload) void dispatch(preload)
}
