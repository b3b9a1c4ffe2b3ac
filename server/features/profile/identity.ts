/*
 * Takes a person's identity document and selfie, shows them to a reviewer in the console and
 * stores the verdict. Two places hold the state: `verified_provela` of the user, which stays for
 * good, and a row in `identity_check`, which exists only while the application waits. `apply`
 * writes both. The console's list and both verdicts read the waiting rows, and a verdict sets the
 * result, deletes the row and tells the person.
 */
import { authApi } from '@/core/api/endpoints'
import { done, refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { privateFile } from '../../api/fields'
import type { ConsoleAction } from '../../console/consoleAction'
import type { ConsoleList } from '../../console/consoleList'
import type { Database } from '../../storage/database'
import { firstNameOf } from '../accounts/playedPeople'
import { notify } from '../notifications/notifications'

/** `verified_provela` of a person. It is NULL until they apply. */
const results = { pending: '0', accepted: '1', rejected: '2' } as const

/**
 * The keys are also the column names of `identity_check`, because `apply` spreads this object into
 * the insert.
 */
interface Photos {
  /** Of the identity document. */
  identity: Uint8Array
  /** Of the person. */
  photo: Uint8Array
}

/** Keeps somebody's application for the reviewer. Everybody has one try. */
export function apply(db: Database, user_id: string, photos: Photos, created_at: Date | string = new Date()) {
  // Checks and marks in one statement: it changes a row only while the result is still NULL. Of
  // two requests at once, just one can get through.
  const { changes } = db.run(
    'UPDATE user SET verified_provela = ? WHERE user_id = ? AND verified_provela IS NULL',
    results.pending,
    user_id,
  )
  // No row changed means that there is a result already. That includes '2', so a rejected person
  // can't apply again.
  if (!changes) throw refuse('You have applied for verification before.')
  db.insert('identity_check', { user_id, ...photos, created_at })
}

/**
 * Used for both photos, so the same rules hold for them.
 */
const picture = privateFile('picture')

export const applyForIdentityCheck = signedIn(
  authApi.PROVELA,
  { identity: picture, photo: picture },
  ({ db, fields, user }) => {
    // The id comes from the login and not from the fields, so people can apply only for
    // themselves. A refusal thrown here skips the answer below.
    apply(db, user.user_id, fields)
    return done('Your documents have been received.')
  },
)

/**
 * What the console shows in text. The photos are left out, so listing the applications doesn't
 * load them.
 */
interface Application {
  user_id: string
  first_name: string
  email: string
  created_at: string
}

/** CROSS JOIN tells SQLite to begin with the few who wait, not with everybody. */
const waiting = (db: Database) =>
  db.all<Application>(
    `SELECT user_id, first_name, email, identity_check.created_at
     FROM identity_check CROSS JOIN user USING (user_id) ORDER BY identity_check.created_at DESC`,
  )

export const waitingIdentityChecks: ConsoleList = {
  title: 'Identity checks',
  // Newest first, as `waiting` sorts them. Each picture's name is the user's id, a space and the
  // kind of photo, and `picture` takes it apart again.
  entries: ({ db }) =>
    waiting(db).map(({ user_id, first_name, email, created_at }) => ({
      title: first_name,
      text: 'Do the two faces and the name match?',
      person: email,
      at: created_at,
      pictures: [
        { name: `${user_id} identity`, label: `Identity document of ${first_name}` },
        { name: `${user_id} photo`, label: `Selfie of ${first_name}` },
      ],
    })),
  // Loads the photos only when one is asked for. Once a verdict has deleted the row there is
  // nothing to return, and the console answers 404.
  picture({ db }, name) {
    const [user_id, which] = name.split(' ')
    const photos = db.get<Photos>('SELECT identity, photo FROM identity_check WHERE user_id = ?', user_id)
    return which === 'identity' ? photos?.identity : photos?.photo
  },
}

/**
 * Makes one console action for each outcome. They differ in label, stored result and message, and
 * share the list of people to choose from.
 */
const verdict = (label: string, result: string, body: string): ConsoleAction => ({
  person: 'Reviewer',
  label,
  // Both verdicts offer the same people, but only accepting carries `waits`. Otherwise each person
  // would be reported as waiting twice.
  choices: ({ db }) =>
    waiting(db).map(({ user_id, first_name, created_at: at }) => ({
      id: user_id,
      label: first_name,
      waits:
        result === results.accepted
          ? { title: `Identity check, for ${firstNameOf(db, user_id)}`, step: 'Vicinora verifies them', at }
          : undefined,
    })),
  // Stores the result before the photos go, so the user's record keeps the outcome. Deleting the
  // row also takes the person out of the console's list and out of the choices of both verdicts.
  run({ db, outbox }, user_id) {
    db.update('user', { user_id }, { verified_provela: result })
    db.run('DELETE FROM identity_check WHERE user_id = ?', user_id)
    const data = { type: 'SELLER_FOLLOW', id: user_id } as const
    // Comes last, when the result that the message speaks of is already stored.
    notify(db, outbox, user_id, { title: 'Provela verification', body, data, email: true })
  },
})

export const identityVerdicts = [
  verdict('Accept an identity check', results.accepted, 'You are verified. Your name carries the badge now.'),
  verdict('Reject an identity check', results.rejected, 'Your documents could not be verified.'),
]
