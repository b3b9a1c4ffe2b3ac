/*
 * Lets a member create, rename and switch the one extra tab of their page. Every endpoint checks
 * membership on the server at the time of the request, because the row stays when membership ends.
 */
import { PremiumTabApi } from '@/core/api/endpoints'
import { longestTabTitle } from '@/features/boost/rules'
import type { CustomTabRecord } from '@/features/boost/types'
import { refuse } from '../../api/answers'
import { owner, signedIn, type SignedInContext } from '../../api/endpoints'
import { choice, id, text } from '../../api/fields'
import type { Database } from '../../storage/database'
import { isMember } from './subscriptions'

const tabOf = (db: Database, userId: string) =>
  db.get<CustomTabRecord>('SELECT tab_id AS id, tab_name, status FROM premium_tab WHERE user_id = ?', userId)

function requireMember({ db, user }: SignedInContext) {
  if (!isMember(db, user.user_id)) throw refuse('A tab of your own comes with Premium.')
}

export const tabEndpoints = [
  signedIn(PremiumTabApi.GET_CUSTOME_TAB, {}, ({ db, user }) => {
    const tab = tabOf(db, user.user_id)
    // A tab whose owner is no longer a member gets the same answer as no tab.
    if (!tab || !isMember(db, user.user_id)) throw refuse('No Data Found')
    return tab
  }),

  signedIn(PremiumTabApi.CREATE_CUSTOME_TAB, { tab_name: text(longestTabTitle) }, (context) => {
    requireMember(context)
    const { db, fields, user } = context
    // A second call renames the existing tab: the new id is dropped, and the old id and status
    // stay. A first tab starts at the table's default status, '0'.
    return db.get<CustomTabRecord>(
      `INSERT INTO premium_tab (tab_id, user_id, tab_name) VALUES (?, ?, ?)
       ON CONFLICT (user_id) DO UPDATE SET tab_name = excluded.tab_name
       RETURNING tab_id AS id, tab_name, status`,
      db.newId(),
      user.user_id,
      fields.tab_name,
    )!
  }),

  owner(
    PremiumTabApi.ACTIVE_INACTIVE_CUSTOME_TAB,
    { id, status: choice('0', '1') },
    ({ db, fields }) =>
      db.get<{ user_id: string }>('SELECT user_id FROM premium_tab WHERE tab_id = ?', fields.id)?.user_id,
    (context) => {
      // Owning the tab is not enough, since a former member still owns the row.
      requireMember(context)
      const { db, fields } = context
      db.run('UPDATE premium_tab SET status = ? WHERE tab_id = ?', fields.status, fields.id)
    },
  ),
]
