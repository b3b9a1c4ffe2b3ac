/** What the type check must refuse. Nothing runs this file: `tsc` fails if one of these lines passes. */
import { userLogin } from '../session/userLogin'
import { authApi } from './endpoints'
import { post } from './post'
import type { ApiPath, Fields, FieldsOf } from './types'

const login = { identity: 'ben@example.com', password: 'secret', login_type: '0', social_id: '0' } as const

userLogin(login)
// @ts-expect-error a misspelt field
userLogin({ identiy: 1 })
// @ts-expect-error a misspelt field beside the right ones
userLogin({ ...login, timzone: 'UTC' })
// @ts-expect-error a value of the wrong kind
userLogin({ ...login, identity: 1 })
// @ts-expect-error required fields are missing
userLogin()

// @ts-expect-error a path without a contract
post('/Users/nowhere')
// @ts-expect-error fields for an endpoint that takes none
void post(authApi.GET_PROFILE)({ email: '' })
// @ts-expect-error the answer has no such field
void post(authApi.GET_PROFILE)().then(({ data }) => data?.frist_name)

// @ts-expect-error nobody is named who sends it
void post(authApi.UPDATE_FCM_TOKEN, { once: true })({ device_token: '' })

/** Names the contracts with a field that a form can't carry, such as a record. */
type Unsendable = { [Path in ApiPath]: FieldsOf<Path> extends Fields ? never : Path }[ApiPath]
export const allCanBeSent = (path: Unsendable): never => path
