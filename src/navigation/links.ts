import {
  CommonActions,
  findFocusedRoute,
  type InitialState,
  type LinkingOptions,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native'
import { Linking } from 'react-native'
import { services } from '@/core/config'
import { slot } from '@/core/slots'
import { afterPhoneWindow } from '@/platform/windows'
import { idOf } from './routeTable'
import { nestedTarget } from './tabs'

const resetPassword = /^user\/resetpassword\/id=[^/]+$/

interface Target {
  name: string
  params?: object
}

declare module '@/core/slots' {
  interface Slots {
    /** The screen of the record that a link's path names, if it names one. */
    linkedScreen: (path: string) => Target | null
  }
}

/** The screen that a link opens. */
export function targetOf(path: string): Target | null {
  const rest = (path.split(/[?#]/)[0] ?? '').replace(/^\/+|\/+$/g, '').replace(/^app\//, '')
  const [name, section] = rest.split('/')
  if (name === 'components' && process.env.EXPO_PUBLIC_SAMPLES) return { name, params: { section } }
  if (resetPassword.test(rest)) return { name: 'resetpassword' }
  return slot('linkedScreen')[0]?.(rest) ?? null
}

/** The screens for a link that starts the app. The tabs are below the linked screen, so that users can go back to them. */
export function getStateFromPath(path: string): PartialState<NavigationState> | undefined {
  const target = targetOf(path)
  if (!target) return undefined
  const nested = nestedTarget(target.name, target.params)
  return nested ? { routes: [nested] } : { index: 1, routes: [{ name: 'drawerNavigation' }, target] }
}

/** While the app is running, a link opens above the current screen. */
function getActionFromState({ routes }: PartialState<NavigationState>) {
  const target = routes.at(-1)
  return target && CommonActions.navigate(target.name, target.params)
}

/** A guest may be asked to log in above a linked screen. That keeps its address, so that a reload leads back to both. */
function belowLogin(state: InitialState): InitialState {
  const login = state.routes.findIndex(({ name }) => name === 'loginScreen')
  return login > 0 ? ({ routes: state.routes.slice(0, login), index: login - 1 } as InitialState) : state
}

/** The URL only shows screens that links can open. The parameters of other screens may be private. */
export function getPathFromState(state: InitialState): string {
  const route = findFocusedRoute(belowLogin(state))
  if (route?.name === 'components' && process.env.EXPO_PUBLIC_SAMPLES) {
    const { section }: { section?: string } = route.params ?? {}
    return section ? `/components/${section}` : '/components'
  }
  const id = route && idOf(route)
  const path = id && `/${route.name}/${encodeURIComponent(id)}`
  return path && targetOf(path) ? path : '/'
}

export const linking: LinkingOptions<ReactNavigation.RootParamList> = {
  prefixes: ['appvicinora://', 'https://www.', 'http://www.', 'https://', 'http://'].map(
    (start) => `${start}${services.webSite}`,
  ),
  getStateFromPath,
  getActionFromState,
  // The library's own gives a link up that a busy phone hands over late.
  getInitialURL: () => Linking.getInitialURL(),
  subscribe(open) {
    const links = Linking.addEventListener('url', ({ url }) => afterPhoneWindow(() => open(url)))
    return () => links.remove()
  },
}
