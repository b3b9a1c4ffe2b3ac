/*
 * Serves the account endpoints: login, sign-up, mailed codes, passwords, profile and location.
 * `accountEndpoints` ties an address to a table of fields and a handler, and a handler stops by
 * throwing `refuse`. Both kinds of login and sign-up end in `signInOn`, which starts a session and
 * answers with `userRecord`. Sign-up, reset and change of address take two requests: one mails a
 * code for a purpose, the next uses it up under the same purpose. Since an answer may get lost,
 * those second requests also accept being sent again.
 */
import { authApi } from '@/core/api/endpoints'
import type { UserRecord } from '@/core/types'
import {
  emailRules,
  longestName,
  mayBeNamed,
  nameTooLong,
  newPasswordRules,
  signUpRules,
} from '@/features/accounts/rules'
import { answer, done, invalidToken, refuse } from '../../api/answers'
import { check } from '../../api/check'
import { anyone, signedIn, type Context, type SignedInContext } from '../../api/endpoints'
import { choice, exactText, file, id, text, unread } from '../../api/fields'
import { removeUpload } from '../../api/uploads'
import { uploadAddress } from '../../http/files'
import { shareLink } from '../../http/shareLink'
import { findZip } from '../../maps/zipcodes'
import type { Database } from '../../storage/database'
import { timestamp } from '../../storage/database'
import { invalidCode, sendCode, takeCode, wasTaken } from './codes'
import { followCounts } from './followCounts'
import { verifyIdentity, type Identity } from './identity'
import { placeIds, zipcode } from './locations'
import { checkPassword, hashPassword } from './passwords'
import { endSessions, setDeviceToken, startSession, takeOverDevice } from './sessions'
import { forgetTries } from './tries'

/**
 * A row of `user` as it is stored. The fields added here stay on the server: `userRecord` takes
 * them out. `password_hash` is null for an account that was opened by an identity and has had no
 * password set since.
 */
type UserRow = Omit<UserRecord, 'access_token'> & {
  password_hash: string | null
  created_at: string
  deleted_at: string | null
}

// Left out, these count as empty: the rules of the app's own forms then say so in their words.
const email = text(254).or('')
const password = exactText(1000).or('')
const first_name = text(longestName).saying(nameTooLong).or('')
const otp = text(20).or('')

const device_token = text(4096).optional
/**
 * Spread into both `login` and `signUp`, so that `signInOn` can take the context of either.
 */
const device = { device_token, device_id: id.optional }

/**
 * Skips deleted accounts, so the address of one counts as free for a new sign-up and no longer
 * opens a login.
 */
const userByEmail = (db: Database, email: string) =>
  db.get<UserRow>('SELECT * FROM user WHERE email = ? AND deleted_at IS NULL', email)

/** The whole record of a signed-in person: the app replaces its own by it. */
function userRecord(db: Database, { user_id, access_token }: Pick<UserRecord, 'user_id' | 'access_token'>): UserRecord {
  const row = db.get<UserRow>('SELECT * FROM user WHERE user_id = ?', user_id)
  if (!row) throw refuse(invalidToken)
  // Whatever is not named here goes to the app with `...user`. A new column that must stay on the
  // server has to be added to this line.
  const { password_hash: _, created_at: __, deleted_at: ___, ...user } = row
  // The order matters: the keys after `...user` replace stored ones of the same name. `profile`,
  // for one, is a bare file name in the table and leaves here as an address.
  return {
    ...user,
    access_token,
    profile: uploadAddress(user.profile ?? ''),
    ...placeIds(findZip(user.zipcode)),
    ...followCounts(db, user_id),
    store_link: shareLink('profile', user_id),
  }
}

/** Signs the person in on the device that asks. */
function signInOn({ db, fields }: Context<typeof device>, user_id: string) {
  // The session comes first because its token is part of the record returned below.
  const access_token = startSession(db, user_id, fields.device_token)
  // From now on the account stands for this device, so what was remembered for it as a guest goes.
  if (fields.device_id) db.run('DELETE FROM guest_device WHERE device_id = ?', fields.device_id)
  return userRecord(db, { user_id, access_token })
}

/** The zip code as sent, or nothing when there is no such one. */
const knownZip = (zipcode: string) => (findZip(zipcode) ? zipcode : '')

const checkName = (name: string, email: string) =>
  check([
    [name !== '', 'Name cannot be empty.'],
    [mayBeNamed(name, email), 'Vicinora is not allowed in name.'],
  ])

/** Refuses an address that can't become an account's. */
function checkNewEmail(db: Database, email: string) {
  // The form of the address is checked before the database is asked, so a malformed one gets the
  // message of the rules.
  check(emailRules(email))
  if (userByEmail(db, email)) throw refuse('Email already registered. Please continue with login.')
}

/**
 * What a repeated request must bring again. The code alone is not enough, since it has four digits
 * and was already used.
 */
interface Proof {
  password: string
  otp: string
}

/** Whether the same was done with this code before. Its answer was lost then, and the person has sent it again. */
function isRepeated(context: Context, purpose: string, user: UserRow, { password, otp }: Proof) {
  const { email, password_hash: hash } = user
  // False sends the caller on to its normal path, where `takeCode` or `checkNewEmail` decides.
  if (!wasTaken(context, purpose, email, otp)) return false
  // The first request stored this password, so a true repeat matches the hash. With another
  // password this throws, so the method has three ways out: true, false or a refusal.
  checkPassword(context, { email, password, hash }, invalidCode)
  return true
}

/**
 * One table for both kinds of login. Each handler reads its own part, and the rest is simply
 * empty: type 1 uses the `social_` fields, anything else `identity` and `password`.
 */
const login = {
  ...device,
  login_type: choice('0', '1').or('0'),
  identity: email,
  password,
  social_id: id.or(''),
  social_token: text(8000).or(''),
  /** As the provider tells it. Its owner can't shorten it in the app, so a long one is cut, not refused. */
  first_name: text(1000).or(''),
  zipcode,
  ...unread('device_type', 'timezone'),
}

function loginWithPassword(context: Context<typeof login>) {
  const { identity: email, password } = context.fields
  const user = userByEmail(context.db, email)
  const incorrect = 'Incorrect email or password.'
  // Runs before the test for a missing user, so an unknown address goes through the same check as
  // a known one and is refused in the same words.
  checkPassword(context, { email, password, hash: user?.password_hash }, incorrect)
  if (!user) throw refuse(incorrect)
  return signInOn(context, user.user_id)
}

/** The account that an identity opens: the one it opened before, the one with its address, or a new one. */
function accountOf({ db, fields }: Context<typeof login>, { provider, subject, email, first_name }: Identity) {
  // The link is looked up first and by subject, not by address. A person who has changed their
  // address since, here or at the provider, still reaches the same account.
  const known = db.get<{ user_id: string }>(
    'SELECT user_id FROM social_identity WHERE provider = ? AND subject = ?',
    provider,
    subject,
  )
  if (known) return known.user_id
  // Without a link, the address is all there is to find an account by or to open one with.
  if (!email) throw refuse(`${provider} did not tell a confirmed email address.`)
  let user_id = userByEmail(db, email)?.user_id
  if (!user_id) {
    user_id = db.newId()
    // `||` and not `??`, because a name left out of the request arrives as an empty string. The
    // last resort is the part of the address before the @. Trimming follows the cut, so a name cut
    // just after a space doesn't end in one.
    const name = (fields.first_name || first_name || email.replace(/@.*/, '')).slice(0, longestName).trim()
    checkName(name, email)
    // No `password_hash` is given: `changePassword` refuses such an account until a reset has set
    // one.
    db.insert('user', { user_id, email, first_name: name, zipcode: knownZip(fields.zipcode), created_at: timestamp() })
  }
  // Reached for a new account and for one found by its address alike, so the next login with this
  // identity ends at the first lookup.
  db.insert('social_identity', { provider, subject, user_id })
  return user_id
}

function loginWithIdentity(context: Context<typeof login>) {
  const { fields, identityKeys, waitFor } = context
  const identity = waitFor(verifyIdentity, fields.social_id, fields.social_token, identityKeys)
  return signInOn(context, accountOf(context, identity))
}

const signUp = { ...device, email, first_name, password, otp, zipcode, ...unread('login_type', 'device_type') }

function register(context: Context<typeof signUp>) {
  const { db, fields, sender, cheapPasswords, waitFor } = context
  const { email, first_name, password } = fields
  const welcome = { message: 'Welcome to Vicinora.' }
  // The rules are shared with the app's form, which also asks for consent. No such field is sent,
  // so it is filled in as given.
  check(signUpRules({ name: first_name, email, password, isAgree: true }))
  const known = userByEmail(db, email)
  // Must come before `checkNewEmail`, which would refuse the address as registered. Say the first
  // request used up its code and made the account, but the answer was lost: the same request then
  // finds the account, the taken code and a matching password, and signs in.
  if (known && isRepeated(context, 'register', known, fields)) return answer(signInOn(context, known.user_id), welcome)
  checkNewEmail(db, email)
  // Throws on a wrong code, so no password is hashed and no account made for it.
  takeCode(context, 'register', email, fields.otp)
  const password_hash = waitFor(hashPassword, sender, password, cheapPasswords)
  const user_id = db.newId()
  // An unknown zip code doesn't stop the sign-up; it is stored as empty.
  const zipcode = knownZip(fields.zipcode)
  db.insert('user', { user_id, email, first_name, password_hash, zipcode, created_at: timestamp() })
  return answer(signInOn(context, user_id), welcome)
}

const passwordChange = { old_password: password, new_password: password, confirm_new_password: password }

function changePassword(context: SignedInContext<typeof passwordChange>) {
  const { old_password, new_password, confirm_new_password } = context.fields
  const row = userByEmail(context.db, context.user.email)
  if (!row?.password_hash) throw refuse('This account has no password yet. "Forgot Password ?" gives it one.')
  check(newPasswordRules(new_password, confirm_new_password))
  // It is the new one already if the answer was lost and the person has sent it again.
  const attempt = { email: row.email, password: [old_password, new_password], hash: row.password_hash }
  checkPassword(context, attempt, 'Old password is incorrect.')
  setPassword(context, row, new_password)
  return done('Password changed successfully.')
}

/** A new password ends every login that the old one opened, but for the one that asks: its answer may get lost. */
function setPassword(context: Context, { user_id, email }: UserRow, password: string) {
  // `user` is missing when a reset comes from somebody not signed in. No token is passed to
  // `endSessions` then, and no login is excepted.
  const { db, sender, cheapPasswords, user, waitFor } = context
  const hash = waitFor(hashPassword, sender, password, cheapPasswords)
  db.run('UPDATE user SET password_hash = ? WHERE user_id = ?', hash, user_id)
  endSessions(db, user_id, user?.access_token)
  forgetTries(db, email)
}

/**
 * `clearable` lets `editProfile` tell a field left out, which is undefined and keeps the stored
 * value, from one sent empty.
 */
const profileEdit = {
  email: email.clearable(''),
  first_name: first_name.clearable(''),
  about_store: text(5000).clearable(''),
  otp,
}

function editProfile(context: SignedInContext<typeof profileEdit>) {
  const { db, fields, user } = context
  // The default applies to undefined alone. A name sent empty stays empty and is refused by
  // `checkName` below.
  const { first_name = user.first_name, otp } = fields
  // Without a code it is no new address, but the one from before a change on another device, or of a lost answer.
  const email = (otp && fields.email) || user.email
  if (fields.email !== undefined) check(emailRules(fields.email))
  if (fields.first_name !== undefined) checkName(first_name, email)
  // A repeat after a lost answer finds the new address already in place and skips this block, so
  // its used-up code isn't asked for again.
  if (email.toLowerCase() !== user.email.toLowerCase()) {
    checkNewEmail(db, email)
    takeCode(context, 'new email', email, otp)
  }
  // `coalesce` keeps the old text when `about_store` was left out, while an empty string replaces
  // it.
  db.run(
    'UPDATE user SET email = ?, first_name = ?, about_store = coalesce(?, about_store) WHERE user_id = ?',
    email,
    first_name,
    fields.about_store,
    user.user_id,
  )
  return answer(userRecord(db, user), { message: 'Profile updated successfully.' })
}

const place = { zipcode, device_id: id.optional, ...unread('unregistered') }

export const accountEndpoints = [
  anyone(authApi.LOGIN, login, (context) =>
    context.fields.login_type === '1' ? loginWithIdentity(context) : loginWithPassword(context),
  ),

  anyone(authApi.REGISTER, signUp, register),

  anyone(authApi.OTP, { email }, (context) => {
    const to = context.fields.email
    checkNewEmail(context.db, to)
    sendCode(context, 'register', { to, subject: 'Your sign-up code', text: 'Welcome to Vicinora!' })
    return done('OTP sent to your email.')
  }),

  anyone(authApi.SEND_NEW_EMAIL_OTP, { email }, (context) => {
    const to = context.fields.email
    checkNewEmail(context.db, to)
    const text = "Somebody wants to use this address for their account at Vicinora. If it wasn't you, do nothing."
    sendCode(context, 'new email', { to, subject: 'Confirm your new email address', text })
    return done('OTP sent to your email.')
  }),

  /** Succeeds when the address is taken. */
  anyone(authApi.VERIFY_EMAIL, { email }, ({ db, fields }) => {
    if (!userByEmail(db, fields.email)) throw refuse('Email is not registered.')
    return done('Email already registered.')
  }),

  anyone(authApi.FORGOT_PASSWORD, { email }, (context) => {
    const user = userByEmail(context.db, context.fields.email)
    if (!user) throw refuse('No account has this email address.')
    const text = `Hello ${user.first_name}, somebody asked for a new password for your account. If it wasn't you, do nothing.`
    // Mailed to the address as stored, not as typed, because `RESET_PASSWORD` looks the code up by
    // `user.email`.
    sendCode(context, 'reset', { to: user.email, subject: 'Your verification code', text })
    // The app needs this id for `RESET_PASSWORD`, which takes it in place of the address.
    return answer({ user_id: user.user_id }, { message: 'OTP sent to your email.' })
  }),

  anyone(authApi.RESET_PASSWORD, { user_id: id, new_password: password, otp }, (context) => {
    const { user_id, new_password: password, otp } = context.fields
    // One password is sent, so it also serves as its own confirmation.
    check(newPasswordRules(password, password))
    const user = context.db.get<UserRow>('SELECT * FROM user WHERE user_id = ?', user_id)
    if (!user) throw refuse('No such account.')
    // A repeat skips the change, so logins opened since the first reset are not ended.
    if (!isRepeated(context, 'reset', user, { password, otp })) {
      takeCode(context, 'reset', user.email, otp)
      setPassword(context, user, password)
    }
    return done('Password reset successfully.')
  }),

  signedIn(authApi.CHANGE_PASSWORD, passwordChange, changePassword),

  signedIn(authApi.GET_PROFILE, {}, ({ db, user }) => userRecord(db, user)),

  signedIn(authApi.EDIT_PROFILE, profileEdit, editProfile),

  signedIn(authApi.EDIT_PROFILE_IMAGE, { image: file('picture').saying('Please choose a picture.') }, (context) => {
    const { db, fields, user } = context
    // Comes before the update, which overwrites the name of the old picture.
    removeUpload(context, userByEmail(db, user.email)?.profile)
    db.run('UPDATE user SET profile = ? WHERE user_id = ?', fields.image.name, user.user_id)
    return userRecord(db, user)
  }),

  anyone(authApi.UPDATE_USERLOCATION, place, ({ db, fields, user }) => {
    const { device_id, zipcode } = fields
    // Unlike sign-up, which stores an unknown zip code as empty, this refuses it and leaves the
    // old one in place.
    if (!findZip(zipcode)) throw refuse('Zipcode Not Verify')
    if (user) db.run('UPDATE user SET zipcode = ? WHERE user_id = ?', zipcode, user.user_id)
    else if (device_id) {
      // On a known device this changes the zip code and leaves its `device_token` alone.
      // `UNREGISTERED_USER` does the reverse, so the two can come in either order.
      const sql =
        'INSERT INTO guest_device (device_id, zipcode) VALUES (?, ?) ON CONFLICT DO UPDATE SET zipcode = excluded.zipcode'
      db.run(sql, device_id, zipcode)
    } else throw refuse('Nobody to remember this location for.')
  }),

  anyone(authApi.UNREGISTERED_USER, { device_id: id, device_token }, ({ db, fields }) => {
    takeOverDevice(db, fields.device_token)
    db.run(
      `INSERT INTO guest_device (device_id, device_token) VALUES (?, ?)
       ON CONFLICT DO UPDATE SET device_token = excluded.device_token`,
      fields.device_id,
      fields.device_token ?? '',
    )
  }),

  signedIn(authApi.UPDATE_FCM_TOKEN, { device_token }, ({ db, fields, user }) =>
    setDeviceToken(db, user.access_token, fields.device_token),
  ),

  anyone(authApi.ZIPCODE_VERIFY, { zipcode }, ({ fields }) => {
    if (!findZip(fields.zipcode)) throw refuse('Zipcode Not Verify')
    return done('Zipcode Verify')
  }),
]
