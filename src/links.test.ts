import {
  StackRouter,
  type CommonActions,
  type ParamListBase,
  type PartialState,
  type StackNavigationState,
} from '@react-navigation/native'
import { getConfig } from 'expo/config'
import { expect, test } from 'vitest'
import { configVicinora, services } from './core/config'
import { fillSlots } from './core/slots'
import { content } from './features/content/feature'
import { contentKinds } from './features/content/kinds'
import { getPathFromState, linking } from './navigation/links'
import { returningFromRoot } from './navigation/routerOverrides'
import { addRoutes } from './navigation/routeTable'

fillSlots([content.slots])
addRoutes([{ ids: { productDetail: 'product_id', eventdetails: 'event_id', SellerProductsList: 'sellerId' } }])

const root = { ...StackRouter({}), ...returningFromRoot(StackRouter({})) }

type State = StackNavigationState<ParamListBase>

const options = {
  routeNames: ['drawerNavigation', 'loginScreen', 'productDetail', 'eventdetails', 'SellerProductsList'],
  routeParamList: {},
  routeGetIdList: {},
}

/** The state of the root stack after a link has started the app, or was opened above the screens in `shown`. */
function follow(link: string, shown?: State) {
  const prefix = linking.prefixes?.find((start) => link.startsWith(start)) ?? ''
  const target = linking.getStateFromPath?.(link.slice(prefix.length))
  if (!prefix || !target) return undefined
  if (!shown) return root.getRehydratedState(target as PartialState<State>, options)
  const action = linking.getActionFromState?.(target)
  return root.getStateForAction(shown, action as CommonActions.Action, options) as State
}

const namesOf = (state?: State) => state?.routes.map(({ name }) => name)

test.each([
  [`appvicinora://${services.webSite}/app/productDetail/512`, 'productDetail', { product_id: '512' }],
  [`https://www.${services.webSite}/app/eventdetails/77#guests`, 'eventdetails', { event_id: '77' }],
  [`https://${services.webSite}/SellerProductsList/51?from=mail#items`, 'SellerProductsList', { sellerId: '51' }],
  [`https://${services.webSite}/Home/eventShare/77`, 'eventdetails', { event_id: '77' }],
])('%s opens over the tabs when it starts the app, and over the shown screens later', (link, name, params) => {
  const started = follow(link)
  expect(started?.routes).toMatchObject([{ name: 'drawerNavigation' }, { name, params }])

  const shown = root.getRehydratedState({ routes: [{ name: 'drawerNavigation' }, { name: 'loginScreen' }] }, options)
  expect(namesOf(follow(link, shown))).toEqual(['drawerNavigation', 'loginScreen', name])
})

test.each(['/productDetail', '/productDetail/1/2', '/productDetail/100%', '/constructor/1', '/loginScreen', '/'])(
  '%s opens nothing',
  (path) => {
    expect(follow(`https://${services.webSite}${path}`)).toBeUndefined()
  },
)

test('the address shows what a link may open, and keeps the rest to itself', () => {
  const pathOf = (name: string, params: object) => getPathFromState({ routes: [{ name, params }] })
  expect(pathOf('productDetail', { product_id: '5/1', fromProfile: true })).toBe('/productDetail/5%2F1')
  expect(pathOf('EditEmailOTP', { email: 'nora@mail.example' })).toBe('/')
})

test('a login keeps the address of the screen that asked for it', () => {
  const linked = { name: 'eventdetails', params: { event_id: '77' } }
  const routes = [{ name: 'drawerNavigation' }, linked, { name: 'loginScreen' }, { name: 'userLoginScreen' }]
  expect(getPathFromState({ routes, index: 3 })).toBe('/eventdetails/77')
})

test('Android hands the app each link that it understands, and leaves the rest of the web site to the browser', () => {
  const { exp } = getConfig(process.cwd())
  const offered = (exp.android?.intentFilters ?? []).flatMap(({ data = [] }) => data)
  const opensApp = (link: string) =>
    offered.some(({ scheme, host, pathPrefix = '' }) => link.startsWith(`${scheme}://${host}${pathPrefix}`))
  const kinds = Object.values(contentKinds).flatMap(({ route, sharePath }) => [route, sharePath])
  const paths = [...kinds, 'app/productDetail', 'user/resetpassword'].map((path) => `/${path}/id=7`)
  const sites = linking.prefixes?.filter((address) => address.startsWith('http')) ?? []
  const links = sites.flatMap((site) => paths.map((path) => site + path))
  expect(links.filter((link) => !opensApp(link))).toEqual([])
  expect(opensApp(configVicinora.android_link)).toBe(false)
})
