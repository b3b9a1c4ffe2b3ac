import { connection } from './database/connection'
import { isPresent, readMessagesBefore } from './database/reads'

/** Some of the messages before the one with this number, oldest first. None if they can't be read. */
export const readEarlierMessages = (key: string, number: number) =>
  connection()
    .then((db) => readMessagesBefore(db, key, number, 50))
    .catch(() => [])

/** Whether somebody is looking at the conversation now. False if that can't be read. */
export const readPresence = (key: string, user: string) =>
  connection()
    .then((db) => isPresent(db, key, user))
    .catch(() => false)
