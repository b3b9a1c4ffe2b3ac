/** What the type check must refuse. Nothing runs this file: `tsc` fails if one of these lines passes. */
import { authApi, BusinessApi, locationApi, productApi } from '@/core/api/endpoints'
import { answer, done } from './answers'
import { anyone, owner, signedIn } from './endpoints'
import { cents, choice, file, flag, id, list, text, whole } from './fields'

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
anyone(locationApi.CITY_LIST, {}, ({ fields }) => [{ city_id: fields.state_id, city_name: '' }])

// Each takes all that the app may send in it.
anyone(productApi.PRODUCT_LIST, { min_price: cents.optional, local: flag, page: whole(1, 9) }, never)
signedIn(BusinessApi.SAVE_SHOPS, { saved: choice('0', '1') }, nothing)
signedIn(productApi.PRODUCT_ADD_REVIEW, { 'image[]': list(file('picture'), 3) }, never)
// @ts-expect-error the app may leave it out
anyone(productApi.PRODUCT_LIST, { min_price: cents }, never)
// @ts-expect-error the app also sends "0"
signedIn(BusinessApi.SAVE_SHOPS, { saved: choice('1') }, nothing)
// @ts-expect-error the app sends a file
signedIn(authApi.EDIT_PROFILE_IMAGE, { image: text(100) }, never)
// @ts-expect-error the app sends a text
anyone(authApi.OTP, { email: file('picture') }, nothing)
// @ts-expect-error the app sends several
signedIn(productApi.PRODUCT_ADD_REVIEW, { 'image[]': file('picture').optional }, never)

// The answer is the one that the app reads.
anyone(authApi.FORGOT_PASSWORD, {}, () => answer({ user_id: '1' }, { message: 'Sent.' }))
// @ts-expect-error another shape
anyone(locationApi.CITY_LIST, {}, () => [{ id: '1', name: '' }])
// @ts-expect-error another shape beside a message
anyone(authApi.FORGOT_PASSWORD, {}, () => answer({ user_id: 1 }, { message: 'Sent.' }))
// @ts-expect-error no data where the app reads some
anyone(authApi.FORGOT_PASSWORD, {}, () => done('Sent.'))
// @ts-expect-error data that the app knows nothing of
anyone(authApi.OTP, {}, () => ({ code: '1234' }))
// @ts-expect-error a transaction can't wait
anyone(authApi.OTP, {}, async () => {})

// Only a login gives a user.
owner(
  productApi.DELETE_PRODUCT,
  { product_id: id },
  ({ fields }) => fields.product_id,
  ({ user }) => done(user.email),
)
// @ts-expect-error it may be a guest
anyone(authApi.OTP, {}, ({ user }) => done(user.email))
