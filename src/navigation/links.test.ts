import { StackRouter, type NavigationState } from '@react-navigation/native'
import { expect, test, vi } from 'vitest'
import { services } from '@/core/config'
import { getPathFromState, linking } from './links'
import { returningFromRoot } from './returning'

// The rest of the library needs a phone or a browser.
vi.mock('@react-navigation/native', () => import('@react-navigation/core'))

const root = { ...StackRouter({}), ...returningFromRoot(StackRouter({}) as never) }
const options = {
  routeNames: ['drawerNavigation', 'loginScreen', 'productDetail', 'eventdetails', 'SellerProductsList'],
  routeParamList: {},
  routeGetIdList: {},
}

/** What the root stack holds once a link was followed, from its first screen or over others. */
function follow(link: string, shown?: NavigationState) {
  const prefix = linking.prefixes?.find((start) => link.startsWith(start)) ?? ''
  const target = linking.getStateFromPath?.(link.slice(prefix.length))
  if (!prefix || !target) return undefined
  if (!shown) return root.getRehydratedState(target, options)
  const action = linking.getActionFromState?.(target)
  return root.getStateForAction(shown as never, action as never, options) as NavigationState
}

const namesOf = (state?: NavigationState) => state?.routes.map(({ name }) => name)

test.each([
  [`appvicinora://${services.webSite}/app/productDetail/512`, 'productDetail', { product_id: '512' }],
  [`https://www.${services.webSite}/app/eventdetails/77`, 'eventdetails', { event_id: '77' }],
  [`https://${services.webSite}/SellerProductsList/51?from=mail`, 'SellerProductsList', { profile: '51' }],
])('%s opens over the tabs when it starts the app, and over the shown screens later', (link, name, params) => {
  const started = follow(link)
  expect(started?.routes).toMatchObject([{ name: 'drawerNavigation' }, { name, params }])

  const shown = root.getRehydratedState({ routes: [{ name: 'drawerNavigation' }, { name: 'loginScreen' }] }, options)
  expect(namesOf(follow(link, shown as never))).toEqual(['drawerNavigation', 'loginScreen', name])
})

test.each(['/productDetail', '/productDetail/1/2', '/constructor/1', '/loginScreen', '/'])('%s opens nothing', (path) =>
  expect(follow(`https://${services.webSite}${path}`)).toBeUndefined(),
)

test('the address shows what a link may open, and keeps the rest to itself', () => {
  const pathOf = (name: string, params: object) => getPathFromState({ routes: [{ name, params }] })
  expect(pathOf('productDetail', { product_id: '5/1', fromProfile: true })).toBe('/productDetail/5%2F1')
  expect(pathOf('EditEmailOTP', { email: 'nora@mail.example' })).toBe('/')
})
