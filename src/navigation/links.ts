import {
  CommonActions,
  findFocusedRoute,
  type InitialState,
  type LinkingOptions,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native'
import { services } from '@/core/config'
import { lastPart } from '@/toolkit/rules/links'
import type { ScreenName } from './routes'
import { idOf, routeTable } from './routeTable'
import { nestedTarget } from './tabs'

/** The screens that links can open. The last part of the link is the id of their record. */
const publicRoutes = new Set<string>([
  'productDetail',
  'SellerProductsList',
  'eventdetails',
  'FeedDetailScreen',
  'DealsDetails',
  'JobDetailScreen',
  'CommunitiesView',
] satisfies ScreenName[])

const resetPassword = /^user\/resetpassword\/id=[^/]+$/

interface Target {
  name: string
  params?: object
}

/** Decodes one part of a link. Undefined if it is malformed. */
function decode(part = ''): string | undefined {
  try {
    return decodeURIComponent(part)
  } catch {
    return undefined
  }
}

/** The screen that a link opens. */
export function targetOf(path: string): Target | null {
  const rest = (path.split(/[?#]/)[0] ?? '').replace(/^\/+|\/+$/g, '').replace(/^app\//, '')
  if (rest === 'components' && process.env.EXPO_PUBLIC_SAMPLES) return { name: rest }
  if (resetPassword.test(rest)) return { name: 'resetpassword' }
  const [name = '', part, ...more] = rest.split('/')
  const param = publicRoutes.has(name) && routeTable.ids.get(name)
  const value = lastPart(decode(part) ?? '')
  return param && value && !more.length ? { name, params: { [param]: value } } : null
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

/** The URL only shows screens that links can open. The parameters of other screens may be private. */
export function getPathFromState(state: InitialState): string {
  const route = findFocusedRoute(state)
  if (route?.name === 'components' && process.env.EXPO_PUBLIC_SAMPLES) return '/components'
  const id = route && publicRoutes.has(route.name) && idOf(route)
  return id ? `/${route.name}/${encodeURIComponent(id)}` : '/'
}

export const linking: LinkingOptions<ReactNavigation.RootParamList> = {
  prefixes: ['appvicinora://', 'https://www.', 'http://www.', 'https://', 'http://'].map(
    (start) => `${start}${services.webSite}`,
  ),
  getStateFromPath,
  getActionFromState,
}
