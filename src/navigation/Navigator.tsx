import {
  DefaultTheme,
  NavigationContainer,
  type InitialState,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen'
import { lazy, useEffect, useState, type ReactNode } from 'react'
import { Linking } from 'react-native'
import { useStore } from 'react-redux'
import { useAppSelector } from '@/core/store/hooks'
import type { AppState, AppThunk } from '@/core/store/state'
import { systemBack } from '@/platform/systemBack'
import { followScreens } from '@/toolkit/screens/front'
import { colors } from '@/toolkit/theme/tokens'
import { Restarting } from '@/toolkit/ui/states/CrashBoundary'
import { connectBack } from './connectBack'
import { DrawerScreen, type Menu } from './drawer/DrawerScreen'
import { dropClosedDrafts } from './dropClosedDrafts'
import { getStateFromPath, linking } from './links'
import { navigationRef, onNavigationReady } from './RootNavigation'
import { returningFromRoot } from './routerOverrides'
import { routeTable } from './routeTable'
import { screenOf } from './screens'
import { stackProps } from './ScreenStack'

type AnyState = NavigationState | PartialState<NavigationState> | undefined

/** Whether a screen is open, be it inside a navigator. */
const holds = (state: AnyState, key: string): boolean =>
  state?.routes.some((route) => route.key === key || holds(route.state, key)) ?? false

const isOpen = (key: string) => navigationRef.isReady() && holds(navigationRef.getRootState(), key)

/** Phones draw no screen until they know the link that started the app. */
const keyInFront = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined)

/** The catalogue of shared components. */
const ComponentsPage = process.env.EXPO_PUBLIC_SAMPLES ? lazy(() => import('@/toolkit/samples/ComponentsPage')) : null

// Keeps the phone's splash screen until the first screen has been drawn.
void preventAutoHideAsync()

const Stack = createNativeStackNavigator()

// In the browser, `systemBack` looks after the address and the history in the library's place.
const { startPath } = systemBack
const systemLinks = { ...linking, enabled: startPath === null }

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, primary: colors.action, background: colors.surface },
}

/** The screens that were last drawn. They open again with their drafts if Android has ended them, or a crash has. */
let drawn: { state: InitialState | undefined; window: number } | undefined
let retried: typeof drawn

/** To be called before they are drawn again after a crash. If the same ones crash once more, the app starts without them. */
export function retryScreens() {
  if (drawn === retried) drawn = undefined
  retried = drawn
}

/** The only window in which the link opens that has started the app. */
let linkedWindow = 0

/**
 * Whoever leaves an Android app that a link has opened ends its screens, but not its JavaScript. Before the screens are drawn
 * again, this makes room for the next link.
 */
export const followStartLink = (): AppThunk => async (_, getState) => {
  if (!(await Linking.getInitialURL())) return
  drawn = undefined
  linkedWindow = getState().window.number
}

function startState(window: number) {
  const last = drawn?.window === window ? drawn.state : undefined
  const isLinked = window === linkedWindow
  return last ?? (isLinked ? getStateFromPath(startPath ?? '') : { routes: [{ name: 'drawerNavigation' }] })
}

interface Props {
  /** The side menu. */
  Menu: Menu
  /** Stands at the top of every screen, and takes its room from them. */
  strip: ReactNode
  /** Covers the screens. */
  children: ReactNode
}

/** Whoever else comes finds nothing of what was open: it is drawn anew. */
export const Navigator = (props: Props) => {
  const window = useAppSelector((state) => state.window.number)
  return <Screens key={window} window={window} {...props} />
}

function Screens({ window, Menu, strip, children }: Props & { window: number }) {
  const [initialState] = useState(() => startState(window))
  const store = useStore<AppState>()
  useEffect(connectBack, [])
  useEffect(() => dropClosedDrafts(store), [store])
  useEffect(() => navigationRef.addListener('state', followScreens({ front: keyInFront, isOpen })), [])
  useEffect(
    () => navigationRef.addListener('state', ({ data: { state } }) => void (drawn = { state, window })),
    [window],
  )

  return (
    <NavigationContainer
      ref={navigationRef}
      linking={systemLinks}
      initialState={initialState}
      theme={theme}
      documentTitle={{ formatter: () => 'Vicinora' }}
      onReady={() => {
        onNavigationReady()
        void hideAsync()
      }}
    >
      <Restarting>{strip}</Restarting>
      <Stack.Navigator {...stackProps} UNSTABLE_router={returningFromRoot}>
        <Stack.Screen name="drawerNavigation" options={{ gestureEnabled: false }}>
          {() => <DrawerScreen Menu={Menu} />}
        </Stack.Screen>
        {[...routeTable.sources.keys()].map((name) => (
          <Stack.Screen key={name} name={name} getComponent={() => screenOf(name)} />
        ))}
        {ComponentsPage && <Stack.Screen name="components" component={ComponentsPage} />}
      </Stack.Navigator>
      <Restarting>{children}</Restarting>
    </NavigationContainer>
  )
}
