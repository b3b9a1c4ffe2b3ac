import {
  findFocusedRoute,
  type InitialState,
  type LinkingOptions,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native'
import { services } from '@/core/config'
import { nestedTarget } from './tabs'

/** The screens that links open, and the parameter that a link's last part gives them. */
const publicRoutes: Record<string, string> = {
  productDetail: 'product_id',
  SellerProductsList: 'profile',
  eventdetails: 'event_id',
  FeedDetailScreen: 'feed_id',
  DealsDetails: 'deals_id',
  JobDetailScreen: 'job_id',
  CommunitiesView: 'communityId',
}

const resetPassword = /^user\/resetpassword\/id=([^/]+)$/

interface Target {
  name: string
  params?: object
}

function targetOf(path: string): Target | null {
  const rest = (path.split('?')[0] ?? '').replace(/^\/+|\/+$/g, '').replace(/^app\//, '')
  if (__DEV__ && rest === 'components') return { name: rest }
  const reset = resetPassword.exec(rest)
  if (reset) return { name: 'resetpassword', params: { id: decodeURIComponent(reset[1] ?? '') } }
  const [name = '', value, ...more] = rest.split('/')
  const param = publicRoutes[name]
  return param && value && !more.length ? { name, params: { [param]: decodeURIComponent(value) } } : null
}

/** The tabs lie beneath whatever a link opens, so that there is a way back. */
export function getStateFromPath(path: string): PartialState<NavigationState> | undefined {
  const target = targetOf(path)
  if (!target) return undefined
  const nested = nestedTarget(target.name, target.params)
  return nested ? { routes: [nested] } : { index: 1, routes: [{ name: 'drawerNavigation' }, target] }
}

/** Only what a link may open shows in the address: other screens carry things that are nobody else's business. */
export function getPathFromState(state: InitialState): string {
  const route = findFocusedRoute(state)
  const param = route && publicRoutes[route.name]
  const value = param && (route.params as Record<string, unknown> | undefined)?.[param]
  return typeof value === 'string' && value ? `/${route.name}/${encodeURIComponent(value)}` : '/'
}

export const linking: LinkingOptions<ReactNavigation.RootParamList> = {
  prefixes: [
    'appvicinora://app/',
    ...['https://www.', 'http://www.', 'https://'].map((start) => `${start}${services.webSite}`),
  ],
  getStateFromPath,
  getPathFromState,
}
