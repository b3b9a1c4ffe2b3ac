import { authApi } from '@/core/api/endpoints'
import type { UserRecord } from '@/core/types'
import { emailRules, mayBeNamed, newPasswordRules, signUpRules } from '@/features/accounts/rules'
import type { RecoveryRecord } from '@/features/accounts/types'
import { firstFailing, type Rule } from '@/toolkit/rules/firstFailing'
import { answer, anyone, endpoints, refuse, signedIn, type Context, type SignedInContext } from '../../api/endpoints'
import { uploadAddress } from '../../http/files'
import { findZip } from '../../maps/zipcodes'
import type { Database } from '../../storage/database'
import { timestamp } from '../../storage/database'
import { sendCode, takeCode } from './codes'
import { verifyIdentity, type Identity } from './identity'
import { placeIds } from './locations'
import { forgetTries, hashPassword, opensAccount } from './passwords'
import { endSessions, setDeviceToken, startSession } from './sessions'

type UserRow = Omit<UserRecord, 'access_token'> & { password_hash: string | null; created_at: string }

const userByEmail = (db: Database, email = '') => db.get<UserRow>('SELECT * FROM user WHERE email = ?', email.trim())

/** The whole record of a signed-in person: the app replaces its own by it. */
function userRecord({ db }: Context, user_id: string, access_token: string): UserRecord {
  const row = db.get<UserRow>('SELECT * FROM user WHERE user_id = ?', user_id)
  if (!row) throw refuse('Invalid Token')
  const { password_hash: _, created_at: __, ...user } = row
  return {
    ...user,
    access_token,
    profile: uploadAddress(user.profile ?? ''),
    ...placeIds(findZip(user.zipcode)),
  }
}

/** Signs the person in on the device that asks. */
function signInOn(context: Context, user_id: string) {
  const { db, fields } = context
  const access_token = startSession(db, user_id, fields.device_token)
  if (fields.device_id) db.run('DELETE FROM guest_device WHERE device_id = ?', fields.device_id)
  return userRecord(context, user_id, access_token)
}

/** The zip code as sent, or nothing when there is no such one. */
const knownZip = (zipcode = '') => (findZip(zipcode) ? zipcode : '')

/** The rules of the app's own forms: a request need not come from one. */
function check(rules: Rule[]) {
  const problem = firstFailing(rules)
  if (problem) throw refuse(problem)
}

function checkEmail(text = '') {
  const email = text.trim()
  check(emailRules(email))
  return email
}

function checkName(text = '', email: string) {
  const name = text.trim()
  check([
    [name !== '', 'Name cannot be empty.'],
    [mayBeNamed(name, email), 'Vicinora is not allowed in name.'],
    [name.length <= 60, 'This name is too long.'],
  ])
  return name
}

function refuseTaken(db: Database, email: string) {
  if (userByEmail(db, email)) throw refuse('Email already registered. Please continue with login.')
}

async function loginWithPassword(context: Context) {
  const { db, fields } = context
  const email = fields.identity?.trim() ?? ''
  const user = userByEmail(db, email)
  const isRight = await opensAccount(db, email, fields.password, user?.password_hash)
  if (!user || !isRight) throw refuse('Incorrect email or password.')
  return signInOn(context, user.user_id)
}

/** The account that an identity opens: the one it opened before, the one with its address, or a new one. */
function accountOf({ db, fields }: Context, { provider, subject, email, first_name }: Identity) {
  return db.transaction(() => {
    const known = db.get<{ user_id: string }>(
      'SELECT user_id FROM social_identity WHERE provider = ? AND subject = ?',
      provider,
      subject,
    )
    if (known) return known.user_id
    if (!email) throw refuse(`${provider} did not tell a confirmed email address.`)
    let user_id = userByEmail(db, email)?.user_id
    if (!user_id) {
      user_id = db.newId()
      const name = fields.first_name?.trim() || first_name || email.split('@')[0]
      db.insert('user', {
        user_id,
        email,
        first_name: checkName(name, email),
        zipcode: knownZip(fields.zipcode),
        created_at: timestamp(),
      })
    }
    db.insert('social_identity', { provider, subject, user_id })
    return user_id
  })
}

async function loginWithIdentity(context: Context) {
  const { social_id = '', social_token = '' } = context.fields
  const identity = await verifyIdentity(social_id, social_token, context.backend.identityKeys)
  return signInOn(context, accountOf(context, identity))
}

async function register(context: Context) {
  const { db, fields, backend } = context
  const email = checkEmail(fields.email)
  const first_name = checkName(fields.first_name, email)
  const { password = '' } = fields
  check(signUpRules({ name: first_name, email, password, isAgree: true }))
  refuseTaken(db, email)
  takeCode(db, 'register', email, fields.otp)
  const password_hash = await hashPassword(password, backend.cheapPasswords)
  refuseTaken(db, email) // somebody may have been quicker while the password was hashed
  const user_id = db.newId()
  const zipcode = knownZip(fields.zipcode)
  db.insert('user', { user_id, email, first_name, password_hash, zipcode, created_at: timestamp() })
  return answer(signInOn(context, user_id), { message: 'Welcome to Vicinora.' })
}

async function changePassword({ db, user, fields, backend }: SignedInContext) {
  const row = userByEmail(db, user.email)
  if (!row?.password_hash) throw refuse('This account has no password yet. "Forgot Password ?" gives it one.')
  const { old_password, new_password = '', confirm_new_password = '' } = fields
  check(newPasswordRules(new_password, confirm_new_password))
  const isRight = await opensAccount(db, row.email, old_password, row.password_hash)
  if (!isRight) throw refuse('Old password is incorrect.')
  await setPassword(db, row, new_password, backend.cheapPasswords)
  return answer([], { message: 'Password changed successfully.' })
}

/** A new password ends every login that the old one opened. */
async function setPassword(db: Database, { user_id, email }: UserRow, password: string, cheap: boolean) {
  const hash = await hashPassword(password, cheap)
  db.run('UPDATE user SET password_hash = ? WHERE user_id = ?', hash, user_id)
  endSessions(db, user_id)
  forgetTries(db, email)
}

function editProfile(context: SignedInContext) {
  const { db, fields, user, access_token } = context
  const email = fields.email === undefined ? user.email : checkEmail(fields.email)
  const first_name = fields.first_name === undefined ? user.first_name : checkName(fields.first_name, email)
  if (email.toLowerCase() !== user.email.toLowerCase()) {
    refuseTaken(db, email)
    takeCode(db, newEmailOf(user.user_id), email, fields.otp)
  }
  db.run(
    'UPDATE user SET email = ?, first_name = ?, about_store = coalesce(?, about_store) WHERE user_id = ?',
    email,
    first_name,
    fields.about_store,
    user.user_id,
  )
  return answer(userRecord(context, user.user_id, access_token), { message: 'Profile updated successfully.' })
}

/** A code for a new address serves only the person who asked for it. */
const newEmailOf = (user_id: string) => `new email of ${user_id}`

export const accountEndpoints = endpoints({
  [authApi.LOGIN]: anyone((context) =>
    context.fields.login_type === '1' ? loginWithIdentity(context) : loginWithPassword(context),
  ),

  [authApi.REGISTER]: anyone(register),

  [authApi.OTP]: anyone(({ db, fields, outbox }) => {
    const to = checkEmail(fields.email)
    refuseTaken(db, to)
    sendCode(db, outbox, 'register', { to, subject: 'Your sign-up code', text: 'Welcome to Vicinora!' })
    return answer([], { message: 'OTP sent to your email.' })
  }),

  [authApi.SEND_NEW_EMAIL_OTP]: signedIn(({ db, fields, outbox, user }) => {
    const to = checkEmail(fields.email)
    refuseTaken(db, to)
    const text = `${user.first_name} wants to use this address for Vicinora.`
    sendCode(db, outbox, newEmailOf(user.user_id), { to, subject: 'Confirm your new email address', text })
    return answer([], { message: 'OTP sent to your email.' })
  }),

  /** Succeeds when the address is taken. */
  [authApi.VERIFY_EMAIL]: anyone(({ db, fields }) => {
    if (!userByEmail(db, fields.email)) throw refuse('Email is not registered.')
    return answer([], { message: 'Email already registered.' })
  }),

  [authApi.FORGOT_PASSWORD]: anyone(({ db, fields, outbox }) => {
    const user = userByEmail(db, fields.email)
    if (!user) throw refuse('No account has this email address.')
    const text = `Hello ${user.first_name}, somebody asked for a new password for your account. If it wasn't you, do nothing.`
    sendCode(db, outbox, 'reset', { to: user.email, subject: 'Your verification code', text })
    return answer({ user_id: user.user_id } satisfies RecoveryRecord, { message: 'OTP sent to your email.' })
  }),

  [authApi.RESET_PASSWORD]: anyone(async ({ db, fields, backend }) => {
    const { user_id, new_password = '', otp } = fields
    check(newPasswordRules(new_password, new_password))
    const user = db.get<UserRow>('SELECT * FROM user WHERE user_id = ?', user_id)
    if (!user) throw refuse('No such account.')
    takeCode(db, 'reset', user.email, otp)
    await setPassword(db, user, new_password, backend.cheapPasswords)
    return answer([], { message: 'Password reset successfully.' })
  }),

  [authApi.CHANGE_PASSWORD]: signedIn(changePassword),

  [authApi.GET_PROFILE]: signedIn((context) => userRecord(context, context.user.user_id, context.access_token)),

  [authApi.EDIT_PROFILE]: signedIn(editProfile),

  [authApi.EDIT_PROFILE_IMAGE]: signedIn((context) => {
    const { db, files, user, access_token } = context
    const image = files.image?.[0]
    if (!image?.type.startsWith('image/')) throw refuse('Please choose a picture.')
    db.run('UPDATE user SET profile = ? WHERE user_id = ?', image.name, user.user_id)
    return userRecord(context, user.user_id, access_token)
  }),

  [authApi.UPDATE_USERLOCATION]: anyone(({ db, fields, user }) => {
    const { device_id, zipcode } = fields
    if (!zipcode || !findZip(zipcode)) throw refuse('Zipcode Not Verify')
    if (user) db.run('UPDATE user SET zipcode = ? WHERE user_id = ?', zipcode, user.user_id)
    else if (device_id) {
      const sql =
        'INSERT INTO guest_device (device_id, zipcode) VALUES (?, ?) ON CONFLICT DO UPDATE SET zipcode = excluded.zipcode'
      db.run(sql, device_id, zipcode)
    } else throw refuse('Nobody to remember this location for.')
    return []
  }),

  [authApi.UNREGISTERED_USER]: anyone(({ db, fields }) => {
    if (!fields.device_id) throw refuse('The device has no id.')
    db.run(
      `INSERT INTO guest_device (device_id, device_token) VALUES (?, ?)
       ON CONFLICT DO UPDATE SET device_token = excluded.device_token`,
      fields.device_id,
      fields.device_token ?? '',
    )
    return []
  }),

  [authApi.UPDATE_FCM_TOKEN]: signedIn(({ db, fields, access_token }) => {
    setDeviceToken(db, access_token, fields.device_token)
    return []
  }),

  [authApi.ZIPCODE_VERIFY]: anyone(({ fields }) => {
    if (!findZip(fields.zipcode ?? '')) throw refuse('Zipcode Not Verify')
    return answer([], { message: 'Zipcode Verify' })
  }),
})
