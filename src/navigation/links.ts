import {
  CommonActions,
  findFocusedRoute,
  type InitialState,
  type LinkingOptions,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native'
import { services } from '@/core/config'
import { nestedTarget } from './tabs'

/** The screens that links open, and the parameter that a link's last part gives them. */
const publicRoutes = new Map([
  ['productDetail', 'product_id'],
  ['SellerProductsList', 'profile'],
  ['eventdetails', 'event_id'],
  ['FeedDetailScreen', 'feed_id'],
  ['DealsDetails', 'deals_id'],
  ['JobDetailScreen', 'job_id'],
  ['CommunitiesView', 'communityId'],
])

const resetPassword = /^user\/resetpassword\/id=([^/]+)$/

interface Target {
  name: string
  params?: object
}

function targetOf(path: string): Target | null {
  const rest = (path.split('?')[0] ?? '').replace(/^\/+|\/+$/g, '').replace(/^app\//, '')
  if (rest === 'components' && __DEV__) return { name: rest }
  const reset = resetPassword.exec(rest)
  if (reset) return { name: 'resetpassword', params: { id: decodeURIComponent(reset[1] ?? '') } }
  const [name = '', value, ...more] = rest.split('/')
  const param = publicRoutes.get(name)
  return param && value && !more.length ? { name, params: { [param]: decodeURIComponent(value) } } : null
}

/** The tabs lie beneath whatever a link opens, so that there is a way back. */
export function getStateFromPath(path: string): PartialState<NavigationState> | undefined {
  const target = targetOf(path)
  if (!target) return undefined
  const nested = nestedTarget(target.name, target.params)
  return nested ? { routes: [nested] } : { index: 1, routes: [{ name: 'drawerNavigation' }, target] }
}

/** While the app runs, a link opens over what is there. */
function getActionFromState({ routes }: PartialState<NavigationState>) {
  const target = routes.at(-1)
  return target && CommonActions.navigate(target.name, target.params)
}

/** Only what a link may open shows in the address: other screens carry things that are nobody else's business. */
export function getPathFromState(state: InitialState): string {
  const route = findFocusedRoute(state)
  if (route?.name === 'components' && __DEV__) return '/components'
  const param = route && publicRoutes.get(route.name)
  const value = param && (route.params as Record<string, unknown> | undefined)?.[param]
  return typeof value === 'string' && value ? `/${route.name}/${encodeURIComponent(value)}` : '/'
}

export const linking: LinkingOptions<ReactNavigation.RootParamList> = {
  prefixes: ['appvicinora://', 'https://www.', 'http://www.', 'https://', 'http://'].map(
    (start) => `${start}${services.webSite}`,
  ),
  getStateFromPath,
  getActionFromState,
  getPathFromState,
}
