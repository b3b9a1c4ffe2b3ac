import { expect, test } from 'vitest'
import { userReducer } from '../session/userSlice'
import { restoreSaved } from './restoreSaved'
import type { AppState } from './state'

const start = {
  user: userReducer(undefined, { type: 'start' }),
  onDemandDelivery: { items: [] as object[], ODDDropoffAddress: '', ODDmobile: '' },
} as AppState

const userData = { user_id: '7', access_token: 'token', first_name: 'Amara', email: 'a@b.example', zipcode: '07040' }
const place = { zip: '07040', address: 'Maplewood, NJ', lat: 40.7, long: null }

test.each<[string, saved: object, restored: object]>([
  [
    'what the screens can use, as it was',
    { user: { ...start.user, userData, userCurrentLocation: place }, onDemandDelivery: { ODDmobile: '973-555-0102' } },
    { user: { userData, userCurrentLocation: place }, onDemandDelivery: { ODDmobile: '973-555-0102', items: [] } },
  ],
  [
    'numbers and nothing for texts',
    { user: { userData: { ...userData, user_id: 7, first_name: 12345, verified: true, profile: {}, email: null } } },
    {
      user: {
        userData: {
          user_id: '7',
          access_token: 'token',
          first_name: '12345',
          verified: '1',
          email: '',
          zipcode: '07040',
        },
      },
    },
  ],
  ['a login without a person', { user: { userData: { first_name: 'Amara' } } }, { user: { userData: null } }],
  [
    'a place that is none',
    { user: { userData, userCurrentLocation: 7 } },
    { user: { userData, userCurrentLocation: null } },
  ],
  [
    'no slice at all',
    { user: 7, onDemandDelivery: null },
    { user: start.user, onDemandDelivery: start.onDemandDelivery },
  ],
  [
    'a draft of an earlier version',
    { onDemandDelivery: { items: 'one sofa', ODDDropoffAddress: '5 Elm St' } },
    { onDemandDelivery: { ...start.onDemandDelivery, ODDDropoffAddress: '5 Elm St' } },
  ],
])('the device has kept %s', (_, saved, restored) => {
  expect(restoreSaved(saved, start)).toMatchObject(restored)
})
