import { REHYDRATE } from 'redux-persist'
import { beforeEach, expect, test } from 'vitest'
import { endSession, pauseSession } from './core/session/session'
import { setUserCurrentLocation, updateUserData } from './core/session/userSlice'
import { scopedStore } from './core/store/drafts'
import { changeJob } from './features/jobs/jobFormSlice'
import { followSession } from './navigation/followSession'
import { navigationRef, onNavigationReady } from './navigation/RootNavigation'
import { createStore } from './store'
import { holdScreen } from './toolkit/back/unfinished'

type Screen = [name: string, params?: object]

/** A stand-in for the navigator that records the open screens. */
let screens: Screen[]
const screenOf = ({ name, params }: { name: string; params?: object }): Screen => (params ? [name, params] : [name])
const routes = () => screens.map(([name, params]) => ({ key: name, name, params }))
navigationRef.current = {
  isReady: () => true,
  getRootState: () => ({ routes: routes(), index: screens.length - 1 }),
  navigate: (name: string, params?: object) => void screens.push(screenOf({ name, params })),
  dispatch: ({ payload }: { payload: { routes: ReturnType<typeof routes> } }) =>
    void (screens = payload.routes.map(screenOf)),
} as unknown as typeof navigationRef.current

const home: Screen = ['drawerNavigation']
const { store } = createStore()
followSession(store)

/** Does something after which the app may begin anew, at home. */
function dispatch(action: Parameters<typeof store.dispatch>[0]) {
  const { window } = store.getState()
  store.dispatch(action)
  if (store.getState().window === window) return
  screens = [home]
  onNavigationReady()
}

const recordOf = (user_id: string) => ({ user_id, access_token: user_id, first_name: '', email: '', zipcode: '' })
const logIn = (user_id: string) => dispatch(updateUserData(recordOf(user_id)))

beforeEach(() => {
  dispatch(endSession())
  dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))
})

const product: Screen = ['productDetail', { product_id: '7' }]
const offer: Screen = ['MakeOffer', { product_id: '7' }]
const login: Screen[] = [['loginScreen'], ['userLoginScreen']]
const loginForOffer: Screen[] = [['loginScreen', { goto: offer[0], gotoParams: offer[1] }], ['signupScreen']]

test.each<[who: string, finds: string, open: Screen[], after: Screen[]]>([
  ['a guest', 'the page that asked', [home, product, ...login], [home, product]],
  ['a guest', 'what it was for', [home, product, ...loginForOffer], [home, product, offer]],
  ['a guest', 'what they have turned to meanwhile', [home, ['Help']], [home, ['Help']]],
  ['a guest', 'not what they had wished before', [home, ...loginForOffer, product, ...login], [home, product]],
  ['the same person', 'all as it was', [home, product, ['FeedAdd'], ...login], [home, product, ['FeedAdd']]],
  ['the same person', 'what opened above the login', [home, ...login, product], [home, product]],
  [
    'somebody else',
    'a page that is the same for everybody',
    [home, product, ['Wishlist'], ...login],
    [home, ['Wishlist']],
  ],
  ['somebody else', 'no page of another’s choice', [home, ['Wishlist'], product, ...login], [home]],
  ['somebody else', 'what they have opened at the login', [home, ...login, product, ...login], [home, product]],
  ['somebody else', 'nothing that was being written', [home, ['FeedAdd'], ...login], [home]],
])('after a login, %s finds %s', (who, _, open, after) => {
  if (who !== 'a guest') {
    logIn('amara')
    dispatch(pauseSession())
  }
  screens = open
  const letGo = holdScreen('FeedAdd')
  logIn(who === 'somebody else' ? 'ben' : 'amara')
  letGo()
  expect(screens).toEqual(after)
})

test('a login asks for a place where none has been chosen', () => {
  dispatch(setUserCurrentLocation(null as never))
  screens = [home, product, ...login]
  logIn('amara')
  expect(screens).toEqual([home, product, ['getCurrentLocation', { isFromLogin: true }]])
})

test('what is being written waits for its own person, and is gone for anybody else', () => {
  const form = scopedStore(store as never, { jobForm: '1' })
  const titleAfter = (user_id: string) => {
    dispatch(pauseSession())
    expect([store.getState(), form.getState()].map(({ user }) => user.userData?.user_id)).toEqual([undefined, 'amara'])
    logIn(user_id)
    return form.getState().jobForm.jobTitle
  }
  logIn('amara')
  form.dispatch(changeJob({ jobTitle: 'Baker' }))
  expect([titleAfter('amara'), titleAfter('ben')]).toEqual(['Baker', ''])
})

test('another tab can bring the next person together with what they have begun there', () => {
  const { user, onDemandDelivery } = store.getState()
  const saved = (user_id: string, ODDPickupZipcode: string) => ({
    type: REHYDRATE,
    key: 'root',
    payload: {
      user: { ...user, userData: recordOf(user_id) },
      onDemandDelivery: { ...onDemandDelivery, ODDPickupZipcode },
    },
  })
  dispatch(saved('amara', '07040'))
  dispatch(saved('ben', '07042'))
  expect(store.getState().onDemandDelivery.ODDPickupZipcode).toBe('07042')
})
