import { connection } from './database/connection'
import { readMessagesBefore } from './database/reads'

/** Some of the messages before the one with this number, oldest first. None if they can't be read. */
export const readEarlierMessages = (key: string, number: number) =>
  connection()
    .then((db) => readMessagesBefore(db, key, number, 50))
    .catch(() => [])
