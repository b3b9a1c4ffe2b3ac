/*
 * Tests accounts from the outside: requests go to a test back-end through the app's own endpoint
 * paths, and the answers, the database and the upload folder show the result. Codes are read with
 * `codeFor` instead of from a mailbox, and `signIn` gives a login without going through the login
 * form. Time limits are crossed by moving the clock, and Google logins use tokens signed here with
 * a key that the back-end is told to accept. Each test gets its own back-end, so counted guesses
 * and used codes do not carry over.
 */
import { generateKeyPairSync, sign, type KeyObject } from 'node:crypto'
import { readdirSync } from 'node:fs'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ApiPhaseGenerator, authApi, settingsApi } from '@/core/api/endpoints'
import { uploadAddress } from '../../http/files'
import { formOf, samplePicture, startTestBackend, type TestBackend } from '../../testing'
import { demoLogins, people } from './demoPeople'

/**
 * Made once for the whole file, since RSA keys take long to generate. The back-end learns the
 * public half of the first alone, so what `foreignKey` signs must fail.
 */
const googleKey = generateKeyPairSync('rsa', { modulusLength: 2048 })
const foreignKey = generateKeyPairSync('rsa', { modulusLength: 2048 })

let server: TestBackend

beforeEach(async () => {
  // The `kid` has to match the one in the header that `identityToken` writes, as it tells which
  // key checks the signature.
  const keys = [{ ...googleKey.publicKey.export({ format: 'jwk' }), kid: 'k1' }]
  server = await startTestBackend({ identityKeys: async () => keys })
})

afterEach(async () => {
  // The clock and the environment belong to the whole process, so they are put back before the
  // next test starts its back-end.
  vi.useRealTimers()
  vi.unstubAllEnvs()
  await server.close()
})

const email = 'nora@mail.example'
const password = 'correct horse'
const newcomer = { first_name: 'Nora', email, password, login_type: 0, zipcode: '07040' }

const register = (otp: string, typed = password) => server.post(authApi.REGISTER, { ...newcomer, password: typed, otp })
const login = (identity: string, typed: string) =>
  server.post(authApi.LOGIN, { identity, password: typed, login_type: 0 })

/** A code that is not the right one. */
const otherThan = (code: string) => String((Number(code) + 1) % 10_000).padStart(4, '0')

/** Lets time pass for the codes, while requests go on as usual. */
const waitMinutes = (minutes: number) => {
  // Faking `Date` alone leaves real timers to the network and the server. The clock then stands at
  // the new moment until the test ends.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minutes * 60_000 })
}

test('signing up takes the mailed code, once, and signs in', async () => {
  await server.post(authApi.OTP, { email })
  const code = server.codeFor(email)
  // The wrong code is refused but does not use up the right one, which works in the next step.
  expect(await register(otherThan(code))).toMatchObject({
    status: false,
    data: [],
    message: expect.stringMatching(/./),
  })

  const { data } = await register(code)
  // Nobody sent a state: NJ follows from the zip code 07040.
  expect(data).toMatchObject({ first_name: 'Nora', email, zipcode: '07040', state_id: 'NJ' })
  expect(JSON.stringify(data)).not.toMatch(/password|hash/)
  expect(await server.post(authApi.GET_PROFILE, { access_token: data?.access_token })).toMatchObject({ status: true })

  // Its answer may have been lost. Nobody else gets in with the same code.
  expect((await register(code)).data?.user_id).toBe(data?.user_id)
  // A repeat counts as one only with the same password. With another, the used code is refused.
  expect(await register(code, 'another password')).toMatchObject({ status: false })
  // Capitals make no new address, so no code is sent for a second account.
  expect(await server.post(authApi.OTP, { email: email.toUpperCase() })).toMatchObject({ status: false })
  expect(await server.post(authApi.VERIFY_EMAIL, { email })).toMatchObject({ status: true })
})

test('a code expires, and gives way to a newer one', async () => {
  await server.post(authApi.OTP, { email })
  const first = server.codeFor(email)
  waitMinutes(11)
  expect((await register(first)).message).toMatch(/expired/)

  // The clock is still eleven minutes ahead, and the new code is dated from there.
  await server.post(authApi.OTP, { email })
  expect(await register(server.codeFor(email))).toMatchObject({ status: true })
})

// Two codes with five wrong tries each make ten guesses. They count for the address, not for the
// code, so even the right third code is refused on that day.
test('asking for ever new codes gives no more guesses than a day allows', async () => {
  for (let codes = 0; codes < 2; codes++) {
    await server.post(authApi.OTP, { email })
    for (let tries = 0; tries < 5; tries++) await register(otherThan(server.codeFor(email)))
  }
  await server.post(authApi.OTP, { email })
  expect((await register(server.codeFor(email))).message).toMatch(/tomorrow/)
  // 25 hours, to be past the day for which the guesses count.
  waitMinutes(25 * 60)
  await server.post(authApi.OTP, { email })
  expect(await register(server.codeFor(email))).toMatchObject({ status: true })
})

test('guessing a password comes to a halt, also when all guesses come at once', async () => {
  const [{ identity, password: right } = { identity: '', password: '' }] = demoLogins
  // All twelve are sent before one is answered. Just ten may reach the password check, so a guess
  // has to be counted before the slow hashing, not after it.
  const guesses = await Promise.all(Array.from({ length: 12 }, (_, guess) => login(identity, `guess ${guess}`)))
  expect(guesses.filter(({ message }) => message?.startsWith('Too many'))).toHaveLength(2)
  // During the halt the right password is refused as well, or the answer would tell a guesser that
  // it was right.
  expect(await login(identity, right)).toMatchObject({ status: false })
  waitMinutes(16)
  expect(await login(identity, right)).toMatchObject({ status: true })
})

test('a stranger’s guesses lock nobody out but the stranger, until they come from very many addresses', async () => {
  vi.stubEnv('BEHIND_PROXY', '1')
  const address = 'ben@vicinora.example'
  const post = async (path: string, fields: object, sender: string) => {
    // The last address in the header is the one that counts as the sender. The first is the same
    // in every request: if that were counted, the owner would be locked out along with the
    // stranger.
    const headers = { 'X-Forwarded-For': `198.51.100.1, ${sender}` }
    const body = formOf({ ...fields })
    return (await fetch(server.address + ApiPhaseGenerator(undefined, path), { method: 'POST', body, headers })).json()
  }
  const loginFrom = (sender: string, typed: string) =>
    post(authApi.LOGIN, { identity: address, password: typed, login_type: 0 }, sender)
  const resetFrom = (sender: string, otp: string) =>
    post(authApi.RESET_PASSWORD, { user_id: people.ben.user_id, new_password: password, otp }, sender)
  const askFrom = (sender: string) => post(authApi.FORGOT_PASSWORD, { email: address }, sender)
  // The first two differ only in their last digits and share the first 64 bits, 2001:db8:0:1. They
  // count as one sender, since a single connection commonly has that whole range to itself.
  const [stranger, neighbour, owner] = ['2001:db8:0:1::7', '2001:db8:0:1::8', '203.0.113.7']

  for (let tries = 0; tries < 10; tries++) await loginFrom(stranger, 'guess')
  // The password is right, and still the neighbour is refused for the ten guesses of the stranger.
  expect((await loginFrom(neighbour, people.ben.password)).message).toMatch(/Too many/)
  expect(await loginFrom(owner, people.ben.password)).toMatchObject({ status: true })

  for (let codes = 0; codes < 10; codes++) await askFrom(stranger)
  expect((await askFrom(stranger)).message).toMatch(/Too many/)
  expect(await askFrom(owner)).toMatchObject({ status: true })
  // Read after the owner has asked, as a newer code takes the place of those before.
  const code = server.codeFor(address)
  // Ten wrong tries halt the stranger but leave the code itself usable, as the owner's reset
  // shows.
  for (let tries = 0; tries < 10; tries++) await resetFrom(stranger, otherThan(code))
  expect((await resetFrom(stranger, code)).message).toMatch(/Too many/)
  expect(await resetFrom(owner, code)).toMatchObject({ status: true })

  await askFrom(owner)
  const next = server.codeFor(address)
  // No sender here comes near its own limit of ten. What stops them is a second count for the
  // account, whoever asks, and that one holds up the owner too.
  for (let tries = 0; tries < 50; tries++) await resetFrom(`192.0.2.${tries}`, otherThan(next))
  expect((await resetFrom(owner, next)).message).toMatch(/Too many/)
})

test('a device brings the pushes of the last person who used it, even if the one before logged out without a connection', async () => {
  const on = (identity: string, typed: string, device_token?: string) =>
    server.post(authApi.LOGIN, { identity, password: typed, login_type: 0, device_token })
  const hearing = () => server.db.all(`SELECT user_id FROM session WHERE device_token = 'phone'`)
  await on('ben@vicinora.example', people.ben.password, 'phone')
  // Ben has not logged out. Amara's login takes the device token away from his session, or the
  // phone would go on showing his pushes to her.
  await on('amara@vicinora.example', people.amara.password, 'phone')
  expect(hearing()).toEqual([{ user_id: people.amara.user_id }])

  await server.post(authApi.UPDATE_FCM_TOKEN, { ...server.signIn('ben'), device_token: 'phone' })
  expect(hearing()).toEqual([{ user_id: people.ben.user_id }])

  // The phone now reports itself without a login, so no session may keep its token.
  await server.post(authApi.UNREGISTERED_USER, { device_id: 'bens', device_token: 'phone' })
  expect(hearing()).toEqual([])
})

test('a recovered password replaces the old one and ends every login', async () => {
  const [{ identity: address, password: old } = { identity: '', password: '' }] = demoLogins
  const { access_token } = server.signIn('theo')
  const { data } = await server.post(authApi.FORGOT_PASSWORD, { email: address })
  // The account is named by the answer to the request for a code, and the code has to belong to
  // that same account.
  const reset = { user_id: data?.user_id, new_password: password, otp: server.codeFor(address) }

  // A code for one thing opens no other, and no other account.
  expect(await server.post(authApi.RESET_PASSWORD, { ...reset, user_id: people.ben.user_id })).toMatchObject({
    status: false,
  })
  expect(await server.post(authApi.RESET_PASSWORD, reset)).toMatchObject({ status: true })
  // Its answer may have been lost. The code sets no other password.
  expect(await server.post(authApi.RESET_PASSWORD, reset)).toMatchObject({ status: true })
  expect(await server.post(authApi.RESET_PASSWORD, { ...reset, new_password: 'another one' })).toMatchObject({
    status: false,
  })
  // This login is from before the reset. It must end, since whoever knew the old password may hold
  // it.
  expect(await server.post(authApi.GET_PROFILE, { access_token })).toMatchObject({ message: 'Invalid Token' })
  expect(await login(address, old)).toMatchObject({ status: false, data: [] })
  expect(await login(address, password)).toMatchObject({ status: true })
})

test('changing the password takes the old one, and ends every other login', async () => {
  // Two logins of one person: `ben` makes the change and has to survive it, `elsewhere` has to
  // end.
  const [ben, elsewhere] = [server.signIn('ben'), server.signIn('ben')]
  const change = (old_password: string) =>
    server.post(authApi.CHANGE_PASSWORD, {
      ...ben,
      old_password,
      new_password: password,
      confirm_new_password: password,
    })
  expect(await change('not this one')).toMatchObject({ status: false })
  expect(await change(people.ben.password)).toMatchObject({ status: true })
  // Its answer may have been lost.
  expect(await change(people.ben.password)).toMatchObject({ status: true })
  // The repeated change above was made with `ben`, which shows that the login that changed the
  // password goes on.
  expect(await server.post(authApi.GET_PROFILE, elsewhere)).toMatchObject({ message: 'Invalid Token' })
  expect(await login('ben@vicinora.example', password)).toMatchObject({ status: true })
})

test('of two requests that race past a password’s hash with one code, one wins', async () => {
  const address = 'ben@vicinora.example'
  await server.post(authApi.FORGOT_PASSWORD, { email: address })
  const reset = { user_id: people.ben.user_id, otp: server.codeFor(address) }
  const passwords = ['first password', 'second password']
  // Both requests carry a valid code, and hashing takes long enough for the second to arrive
  // meanwhile. The code therefore has to be used up in the same step that stores the password.
  const answers = await Promise.all(
    passwords.map((new_password) => server.post(authApi.RESET_PASSWORD, { ...reset, new_password })),
  )
  expect(answers.filter(({ status }) => status)).toHaveLength(1)
  for (const [index, typed] of passwords.entries()) {
    // Which one wins is left open. What counts is that the password of the request that was told
    // yes opens the account, and the other does not.
    expect((await login(address, typed)).status).toBe(answers[index]?.status)
  }
})

test('a text that is too long is refused, not cut, and the rest of the form changes nothing', async () => {
  const ben = server.signIn('ben')
  const before = await server.post(authApi.GET_PROFILE, ben)
  const edit = (length: number) =>
    server.post(authApi.EDIT_PROFILE, { ...ben, first_name: 'Benny', about_store: 'a'.repeat(length) })
  // One character over the limit. `first_name` was sent along and would be valid, but the
  // comparison below shows that it was not saved either.
  expect((await edit(5001)).message).toBe('The about store is too long: 5,000 characters at most.')
  // So much text is already refused while the request is read, hence the other message.
  expect((await edit(6_000_000)).message).toBe('The request holds too much text.')
  expect(await server.post(authApi.GET_PROFILE, ben)).toEqual(before)
})

test('a text comes back with the line ends that were typed, and each counts as one character', async () => {
  // 2,499 times two characters and two more make 5,000, exactly the limit. A multipart form sends
  // a line end as two characters, and counted like that the text would have 7,499 and be refused.
  const about_store = 'a\n'.repeat(2499) + 'ab'
  const { data } = await server.post(authApi.EDIT_PROFILE, { ...server.signIn('ben'), about_store })
  expect(data?.about_store).toBe(about_store)
})

test('a new email address needs the code that was mailed to it', async () => {
  const ben = server.signIn('ben')
  await server.post(authApi.SEND_NEW_EMAIL_OTP, { email })
  const change = { email, first_name: 'Ben', otp: server.codeFor(email) }
  // As from a device that still has the address of before.
  const edited = await server.post(authApi.EDIT_PROFILE, { ...ben, ...change, otp: undefined, about_store: 'Bread' })
  expect(edited.data).toMatchObject({ email: 'ben@vicinora.example', about_store: 'Bread' })
  const { data } = await server.post(authApi.EDIT_PROFILE, { ...ben, ...change })
  // Ben's login stays the same after the change of address.
  expect(data).toMatchObject({ email, first_name: 'Ben', ...ben })
})

test('the access token alone names the caller', async () => {
  const ben = server.signIn('ben')
  const { user_id } = people.amara
  // A `user_id` that does not fit the token is refused, rather than quietly replaced by the
  // caller's own.
  expect(await server.post(authApi.GET_PROFILE, { ...ben, user_id })).toMatchObject({ status: false })
  expect(await server.post(authApi.GET_PROFILE, { user_id })).toMatchObject({ message: 'Invalid Token' })
  // This endpoint answers with `success` where the others have `status`.
  expect(await server.post(settingsApi.CHECK_ACCESS_TOKEN, ben)).toMatchObject({ success: true })
  expect(await server.post(settingsApi.CHECK_ACCESS_TOKEN, { ...ben, access_token: 'made up' })).toMatchObject({
    success: false,
  })
})

test('a profile picture is kept only as a picture, and only for its owner', async () => {
  const picture = samplePicture()
  // Name and type both claim a PNG, so only a look at the content can tell that this is a script.
  const script = new File(['<svg onload="alert(1)"/>'], 'me.png', { type: 'image/png' })
  const paper = new File(['%PDF-1.7'], 'me.pdf', { type: 'application/pdf' })
  const ben = server.signIn('ben')
  const send = (fields: object, image: File) => server.post(authApi.EDIT_PROFILE_IMAGE, { ...fields, image })
  for (const refused of [send({}, picture), send(ben, script), send(ben, paper)]) {
    expect(await refused).toMatchObject({ status: false })
  }
  // A refused file must not stay behind in the folder.
  expect(readdirSync(server.uploads)).toEqual([])
  expect(await send(ben, picture)).toMatchObject({ status: true })
  const kept = await fetch(new URL((await server.userRecordOf('ben')).profile ?? '', server.address))
  expect(await kept.text()).toBe(await picture.text())
})

test('a new profile picture takes the place of the old one', async () => {
  const ben = server.signIn('ben')
  const send = () => server.post(authApi.EDIT_PROFILE_IMAGE, { ...ben, image: samplePicture() })
  // Two uploads at once may both find the same old picture to replace. In the end there still has
  // to be one file, the one that the profile names.
  await Promise.all([send(), send()])
  await send()
  expect(readdirSync(server.uploads).map(uploadAddress)).toEqual([(await server.userRecordOf('ben')).profile])
})

/**
 * In seconds, as tokens count time, while `Date.now()` gives milliseconds.
 */
const inAnHour = Math.floor(Date.now() / 1000) + 3600

/**
 * Builds a signed token: header and claims as base64url with a dot between them, then the
 * signature over exactly that text. `claims` overwrite the good ones, so a test changes a single
 * thing. The header names `k1` whichever key signs, so a foreign signature is checked against the
 * real key and fails.
 */
function identityToken(claims: object, key: KeyObject = googleKey.privateKey) {
  const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url')
  const identity = {
    iss: 'https://accounts.google.com',
    aud: 'our-app',
    sub: 'g-1',
    email,
    email_verified: true,
    exp: inAnHour,
  }
  const text = `${part({ alg: 'RS256', kid: 'k1' })}.${part({ ...identity, ...claims })}`
  return `${text}.${sign('RSA-SHA256', Buffer.from(text), key).toString('base64url')}`
}

const socialLogin = (social_token: string, identity = '') =>
  server.post(authApi.LOGIN, { identity, login_type: 1, social_id: 2, social_token, first_name: 'Nora' })

test('a Google login opens the account of the confirmed address, whatever else was sent', async () => {
  vi.stubEnv('GOOGLE_CLIENT_ID', 'our-app')
  // The form names Theo, but the token confirms Nora's address, and the token decides.
  const first = await socialLogin(identityToken({}), 'theo@vicinora.example')
  expect(first.data).toMatchObject({ email, first_name: 'Nora' })
  // The same `sub` with another address is still the same person, so a changed address opens no
  // second account.
  const again = await socialLogin(identityToken({ email: 'moved@mail.example' }))
  expect(again.data?.user_id).toBe(first.data?.user_id)
  // A `sub` not seen before, with the confirmed address of an existing account, leads into that
  // account.
  const known = await socialLogin(identityToken({ sub: 'g-2', email: 'theo@vicinora.example' }))
  expect(known.data?.user_id).toBe(people.theo.user_id)
})

// Nobody typed this name into the app, so one that is too long is cut to 60 characters instead of
// refused. Without a name, the part of the address before the @ is taken, here 64 characters cut
// to 60.
test.each([
  ['Zoë O’Brien-李 🌻', email, 'Zoë O’Brien-李 🌻'],
  ['N'.repeat(100), email, 'N'.repeat(60)],
  ['', `${'n'.repeat(64)}@mail.example`, 'n'.repeat(60)],
])('case %#: the name that a provider tells keeps nobody out', async (first_name, email, kept) => {
  vi.stubEnv('GOOGLE_CLIENT_ID', 'our-app')
  const social_token = identityToken({ email })
  const { data } = await server.post(authApi.LOGIN, { login_type: 1, social_id: 2, social_token, first_name })
  expect(data?.first_name).toBe(kept)
})

// The tokens are made while the file loads, and the signed ones each differ from a good one in
// what their title says. For the expired one, an hour ahead less 7,200 seconds is an hour ago.
test.each([
  ['made for another app', identityToken({ aud: 'their-app' })],
  ['of another issuer', identityToken({ iss: 'https://accounts.example' })],
  ['that has expired', identityToken({ exp: inAnHour - 7200 })],
  ['signed by somebody else', identityToken({}, foreignKey.privateKey)],
  ['with an address that nobody confirmed', identityToken({ email: 'theo@vicinora.example', email_verified: false })],
  ['that is none', 'g-1'],
])('a Google token %s opens nothing', async (_, token) => {
  // Set here so that the refusal is due to the token, not to a sign-in that was never set up.
  vi.stubEnv('GOOGLE_CLIENT_ID', 'our-app')
  expect(await socialLogin(token)).toMatchObject({ status: false, data: [] })
})

test('without a client id Google sign-in says so', async () => {
  // The token is a good one, so the missing client id is the reason for the message.
  expect((await socialLogin(identityToken({}))).message).toMatch(/not set up/)
})
