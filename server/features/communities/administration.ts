import type { Choice, ConsoleAction } from '../../console/consoleAction'
import { demoLogins } from '../accounts/demoPeople'
import { personChoices } from '../accounts/personChoices'
import { decide } from './joining'

/** Decides for a creator who has no login. A choice is named "705 111". */
const verdict = (label: string, state: 'member' | 'rejected'): ConsoleAction => ({
  person: 'The one who runs a community',
  label,
  choices: ({ db }) =>
    db.all<Choice>(
      `SELECT community_id || ' ' || asker.user_id AS id, asker.first_name || ': ' || group_name AS label
       FROM membership JOIN community USING (community_id) JOIN user AS asker ON asker.user_id = membership.user_id
       JOIN user AS founder ON founder.user_id = create_by
       WHERE state = 'pending' AND founder.deleted_at IS NULL AND founder.email NOT IN (SELECT value FROM json_each(?)) ORDER BY label`,
      JSON.stringify(demoLogins.map(({ identity }) => identity)),
    ),
  run(resources, choice) {
    const [communityId = '', userId = ''] = choice.split(' ')
    decide(resources, communityId, userId, state)
  },
})

const person = 'Administration'

export const communityActions: ConsoleAction[] = [
  verdict('Approve a request to join', 'member'),
  verdict('Reject a request to join', 'rejected'),
  {
    person,
    label: 'Forbid a person to create communities',
    choices: ({ db }) => personChoices(db, ['user_id NOT IN (SELECT user_id FROM barred_founder)']),
    run: ({ db }, user_id) =>
      void db.run('INSERT INTO barred_founder (user_id) VALUES (?) ON CONFLICT DO NOTHING', user_id),
  },
  {
    person,
    label: 'Let a person create communities again',
    choices: ({ db }) => personChoices(db, ['user_id IN (SELECT user_id FROM barred_founder)']),
    run: ({ db }, user_id) => void db.run('DELETE FROM barred_founder WHERE user_id = ?', user_id),
  },
]
