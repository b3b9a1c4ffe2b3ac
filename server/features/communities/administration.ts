/*
 * Supplies the console's actions for communities: answering pending requests to join, and
 * forbidding or allowing people to create communities. Each action lists its choices from the
 * database and gets the chosen one back as text to act on.
 */
import type { ConsoleAction } from '../../console/consoleAction'
import type { Resources } from '../../resources'
import { personChoices } from '../accounts/personChoices'
import { answerActions } from '../accounts/playedPeople'
import { decide } from './joining'

/** A choice is named "705 111". */
const decideAs = (state: 'member' | 'rejected') => (resources: Resources, choice: string) => {
  // Splits at the space that the query below puts between the two ids, so "705 111" is community
  // 705 and user 111. A missing part becomes empty text.
  const [communityId = '', userId = ''] = choice.split(' ')
  return decide(resources, communityId, userId, state)
}

const person = 'Administration'

export const communityActions: ConsoleAction[] = [
  ...answerActions(
    `SELECT community_id || ' ' || user_id AS id, group_name AS title, user_id AS "from", create_by AS "to",
       membership.created_at AS at
     FROM membership JOIN community USING (community_id)
     WHERE state = 'pending' AND create_by IN (SELECT user_id FROM user WHERE deleted_at IS NULL)`,
    [
      { label: 'Approve a request to join', agrees: 'approves the request', run: decideAs('member') },
      { label: 'Reject a request to join', run: decideAs('rejected') },
    ],
  ),
  {
    person,
    label: 'Forbid a person to create communities',
    // Offers only people who aren't barred yet; the conflict clause makes barring someone twice
    // harmless.
    choices: ({ db }) => personChoices(db, ['user_id NOT IN (SELECT user_id FROM barred_founder)']),
    run: ({ db }, user_id) =>
      void db.run('INSERT INTO barred_founder (user_id) VALUES (?) ON CONFLICT DO NOTHING', user_id),
  },
  {
    person,
    label: 'Let a person create communities again',
    // The reverse list: only barred people can be let back in.
    choices: ({ db }) => personChoices(db, ['user_id IN (SELECT user_id FROM barred_founder)']),
    run: ({ db }, user_id) => void db.run('DELETE FROM barred_founder WHERE user_id = ?', user_id),
  },
]
