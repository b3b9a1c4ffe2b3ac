import type { Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { hasWords, holdsWords, wordsOf } from '../../storage/searchWords'
import { storedKind } from '../content/kinds'
import type { SharedKind } from '../sharing/listedItems'

/** The ids of those with such a word in their name, as JSON. SQLite sorts out most others, but knows no accents. */
function peopleNamed(db: Database, word: string) {
  const people = db.all<{ user_id: string; first_name: string }>(
    `SELECT user_id, first_name FROM user
     WHERE deleted_at IS NULL AND (first_name LIKE ? OR first_name GLOB '*[^a-zA-Z0-9 ]*')`,
    `%${word}%`,
  )
  return JSON.stringify(people.flatMap(({ user_id, first_name }) => (hasWords(word, first_name) ? user_id : [])))
}

/** Makes each kind's condition for a search: every word begins one of the item's, or of the name of whoever has posted it. */
export function hasOrIsBy(db: Database, keyword: string) {
  const people = new Map(wordsOf(keyword).map((word) => [word, peopleNamed(db, word)]))
  return (kind: SharedKind) => {
    const { table, owner } = storedKind(kind)
    const isBy = `${table}.${owner} IN (SELECT value FROM json_each(?))`
    return holdsWords(keyword, (word): Condition => [isBy, people.get(word)])
  }
}
