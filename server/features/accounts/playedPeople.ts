/** Most neighbours have no login. What waits for one of them is a button of the console, which does it in their name. */
import type { ActingContext } from '../../api/endpoints'
import type { ConsoleAction } from '../../console/consoleAction'
import { mostChoices } from '../../console/latestChoices'
import type { Resources } from '../../resources'
import type { Database } from '../../storage/database'

const find = (db: Database, user_id: string) =>
  db.get<ActingContext['user']>('SELECT user_id, email, first_name FROM user WHERE user_id = ?', user_id)!

/** What the console calls somebody: "Priya". */
export const firstNameOf = (db: Database, user_id: string) => find(db, user_id).first_name.split(' ')[0]!

/** Whoever has signed up can, and so can a demo person once they have a password. */
export const canLogIn = (db: Database, user_id: string) =>
  !!db.get(
    `SELECT 1 FROM user WHERE user_id = ?1
       AND (password_hash IS NOT NULL OR EXISTS (SELECT 1 FROM social_identity WHERE user_id = ?1))`,
    user_id,
  )

/** What a handler would see if this person sent these fields. */
export const actingAs = <Sent>(resources: Resources, user_id: string, fields: Sent): ActingContext<Sent> => ({
  ...resources,
  user: find(resources.db, user_id),
  fields,
})

/** Something that one person wants of another, by their user_id. */
interface Wish {
  id: string
  /** What it is about: "Warm wool gloves". */
  title: string
  from: string
  to: string
  /** A server time. */
  at: string
}

interface Answer {
  label: string
  /** What they do who agree: "accepts the offer". Left out for those who don't. */
  agrees?: string
  run: (resources: Resources, id: string) => void
}

/** The buttons by which people answer what others want of them. The query finds the wishes that are open. */
export const answerActions = (openWishes: string, answers: Answer[]) =>
  answers.map(({ label, agrees, run }): ConsoleAction => ({
    person: 'Neighbour',
    label,
    choices: ({ db }) =>
      db.all<Wish>(`${openWishes} ORDER BY at DESC LIMIT ${mostChoices}`).map(({ id, from, to, at, ...wish }) => {
        const title = `${wish.title}, for ${firstNameOf(db, from)}`
        const answerer = firstNameOf(db, to)
        const waits = agrees ? { title, step: `${answerer} ${agrees}`, at } : undefined
        return { id, label: `${answerer}: ${title}`, waits, inApp: canLogIn(db, to) }
      }),
    run: (resources, id) => void run(resources, id),
  }))
