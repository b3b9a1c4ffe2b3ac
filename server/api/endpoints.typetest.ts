/** What the type check must refuse. Nothing runs this file: `tsc` fails if one of these lines passes. */
import { authApi, BusinessApi, locationApi, productApi, settingsApi } from '@/core/api/endpoints'
import { creating } from '../features/payments/paying'
import { answer, done } from './answers'
import { anyone, owner, signedIn } from './endpoints'
import { cents, choice, file, flag, id, list, text, unread } from './fields'

const nothing = () => {}
const never = (): never => {
  throw new Error()
}

// The fields are those that the app sends.
anyone(locationApi.CITY_LIST, { state_id: id }, ({ fields }) => [{ city_id: fields.state_id, city_name: '' }])
// @ts-expect-error a path without a contract
anyone('/Users/nowhere', {}, nothing)
// @ts-expect-error a field that the app doesn't send
anyone(locationApi.CITY_LIST, { state_id: id, country: id }, never)
// @ts-expect-error a field that the handler hasn't declared
anyone(locationApi.CITY_LIST, { ...unread('state_id') }, ({ fields }) => [{ city_id: fields.city_id, city_name: '' }])

// None is forgotten.
anyone(locationApi.CITY_LIST, { ...unread('state_id') }, never)
// @ts-expect-error a field that is neither read nor named
anyone(locationApi.CITY_LIST, {}, never)
// @ts-expect-error the same, though the app may leave it out
anyone(settingsApi.DELIVERY_CHARGE, { price: cents }, never)
// @ts-expect-error the same, beside the fields that such an endpoint has in any case
creating(authApi.OTP, {}, nothing, never)
// @ts-expect-error a file is never left behind
signedIn(authApi.EDIT_PROFILE_IMAGE, { ...unread('image') }, never)

// Each takes all that the app may send in it.
const review = unread('type', 'product_id', 'description', 'rating')
anyone(settingsApi.DELIVERY_CHARGE, { price: cents, unregistered: flag }, never)
signedIn(BusinessApi.SAVE_SHOPS, { shop_id: id, saved: choice('0', '1') }, nothing)
signedIn(productApi.PRODUCT_ADD_REVIEW, { ...review, 'image[]': list(file('picture'), 3) }, never)
// @ts-expect-error the app may leave it out
anyone(settingsApi.DELIVERY_CHARGE, { price: cents, unregistered: choice('1') }, never)
// @ts-expect-error the app also sends "0"
signedIn(BusinessApi.SAVE_SHOPS, { shop_id: id, saved: choice('1') }, nothing)
// @ts-expect-error the app sends a file
signedIn(authApi.EDIT_PROFILE_IMAGE, { image: text(100) }, never)
// @ts-expect-error the app sends a text
anyone(authApi.OTP, { email: file('picture') }, nothing)
// @ts-expect-error the app sends several
signedIn(productApi.PRODUCT_ADD_REVIEW, { ...review, 'image[]': file('picture').optional }, never)

// The answer is the one that the app reads.
const email = { email: text(254) }
anyone(authApi.FORGOT_PASSWORD, email, () => answer({ user_id: '1' }, { message: 'Sent.' }))
// @ts-expect-error another shape
anyone(locationApi.CITY_LIST, { state_id: id }, () => [{ id: '1', name: '' }])
// @ts-expect-error another shape beside a message
anyone(authApi.FORGOT_PASSWORD, email, () => answer({ user_id: 1 }, { message: 'Sent.' }))
// @ts-expect-error no data where the app reads some
anyone(authApi.FORGOT_PASSWORD, email, () => done('Sent.'))
// @ts-expect-error data that the app knows nothing of
anyone(authApi.OTP, email, () => ({ code: '1234' }))
// @ts-expect-error a transaction can't wait
anyone(authApi.OTP, email, async () => {})

// Only a login gives a user.
owner(
  productApi.DELETE_PRODUCT,
  { product_id: id },
  ({ fields }) => fields.product_id,
  ({ user }) => done(user.email),
)
// @ts-expect-error it may be a guest
anyone(authApi.OTP, email, ({ user }) => done(user.email))
