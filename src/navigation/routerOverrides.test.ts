import { CommonActions, StackActions, StackRouter, type NavigationAction } from '@react-navigation/native'
import { describe, expect, test } from 'vitest'
import { returning, returningFromRoot } from './routerOverrides'
import { addRoutes } from './routeTable'

addRoutes([
  {
    ids: {
      productDetail: 'product_id',
      SellerProductsList: 'sellerId',
      SellerFollow: 'userId',
      QRcodeScreen: ['userId', 'event_id'],
    },
    flows: [{ drafts: [], begins: { FeedAdd: () => true }, steps: ['getCurrentLocation'] }],
  },
])

const options = {
  routeNames: [
    'drawerNavigation',
    'productDetail',
    'SellerProductsList',
    'SellerFollow',
    'QRcodeScreen',
    'chatScreen',
    'CommunitiesView',
    'FeedAdd',
    'getCurrentLocation',
  ],
  routeParamList: {},
  routeGetIdList: {},
}

const { navigate } = CommonActions
const myProduct = navigate('productDetail', { product_id: '1', fromProfile: true })
const seller = navigate('SellerProductsList', { sellerId: '7' })

/** The parameters of the screens that are open after these actions. */
function after(actions: NavigationAction[], override = returningFromRoot) {
  const router = { ...StackRouter({}), ...override(StackRouter({})) }
  return actions
    .reduce(
      (state, action) => router.getStateForAction(state, action as CommonActions.Action, options) as typeof state,
      router.getInitialState(options),
    )
    .routes.slice(1)
    .map(({ params }) => params)
}

describe.each([
  ['the root stack', returningFromRoot],
  ['the stack of a tab', returning],
])('%s', (_, override) => {
  test.each([
    [
      'another id is another screen, with parameters of its own',
      [myProduct, seller, navigate('productDetail', { product_id: '2' })],
      [{ product_id: '1', fromProfile: true }, { sellerId: '7' }, { product_id: '2' }],
    ],
    [
      'the same id returns, past other records of that route',
      [myProduct, navigate('productDetail', { product_id: '2' }), seller, navigate('productDetail', { product_id: 1 })],
      [{ product_id: 1, fromProfile: true }],
    ],
    [
      'no id is not the id of the screen on top',
      [navigate('SellerFollow', { userId: '7', isfrom: true }), navigate('SellerFollow', { isfrom: false })],
      [{ userId: '7', isfrom: true }, { isfrom: false }],
    ],
    [
      'the same id of another kind is another screen',
      [navigate('QRcodeScreen', { event_id: '7' }), seller, navigate('QRcodeScreen', { userId: '7' })],
      [{ event_id: '7' }, { sellerId: '7' }, { userId: '7' }],
    ],
    [
      'a route without an id is open once',
      [navigate('chatScreen', { jumpTo: 1 }), seller, navigate('chatScreen')],
      [{ jumpTo: 1 }],
    ],
    [
      'push opens the same record again, and keeps what lies between',
      [myProduct, seller, StackActions.push('productDetail', { product_id: '1' })],
      [{ product_id: '1', fromProfile: true }, { sellerId: '7' }, { product_id: '1' }],
    ],
  ])('%s', (_, actions, open) => {
    expect(after(actions, override)).toEqual(open)
  })

  test.each([
    ['goes back', CommonActions.goBack(), [{ communityId: '9' }]],
    [
      'is replaced',
      StackActions.replace('productDetail', { product_id: '2' }),
      [{ product_id: '2' }, { communityId: '9' }],
    ],
    ['opens another', seller, [{ product_id: '1', fromProfile: true }, { communityId: '9' }]],
  ])('a covered screen that %s leaves alone what lies above it', (_, action, open) => {
    const router = { ...StackRouter({}), ...override(StackRouter({})) }
    const follow = (state: ReturnType<typeof router.getInitialState>, next: NavigationAction) =>
      router.getStateForAction(state, next as CommonActions.Action, options) as typeof state
    const covered = [myProduct, navigate('FeedAdd', { communityId: '9' })].reduce(
      follow,
      router.getInitialState(options),
    )
    const late = { ...action, source: covered.routes[1]?.key }
    const answered = follow(covered, late)
    expect(answered.routes.slice(1).map(({ params }) => params)).toEqual(open)
    // By then it has gone, or is covered as before.
    expect(follow(answered, late)).toBe(answered)
  })
})

test.each([
  ['its own step returns to it', [], [{ communityId: '9' }]],
  ['another page opens a new one', [seller], [{}, { isFromPostForm: true }, { sellerId: '7' }, { communityId: '9' }]],
])('of a form without an id, %s', (_, visited, open) => {
  const step = navigate('getCurrentLocation', { isFromPostForm: true })
  expect(after([navigate('FeedAdd', {}), step, ...visited, navigate('FeedAdd', { communityId: '9' })])).toEqual(open)
})

test('a community opens in its tab, or above what lies over the tabs already', () => {
  const community = navigate('CommunitiesView', { communityId: '9' })
  expect(after([community])).toEqual([])
  expect(after([seller, community])).toEqual([{ sellerId: '7' }, { communityId: '9' }])
})

test.each([
  ['takes the place of the screen on top', '2', [{ product_id: '1', fromProfile: true }, { product_id: '2' }]],
  ['returns to a record that is open', '1', [{ product_id: '1', fromProfile: true }]],
])('replace %s', (_, product_id, open) => {
  expect(after([myProduct, seller, StackActions.replace('productDetail', { product_id })])).toEqual(open)
})
