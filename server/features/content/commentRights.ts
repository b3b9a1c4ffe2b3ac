import type { ConsoleAction } from '../../console/consoleAction'
import { personChoices } from '../accounts/personChoices'

/** A button that sets how a person may comment, for those who don't already. */
const commentRight = (label: string, user_comment: '0' | '1' | '2'): ConsoleAction => ({
  person: 'Reviewer',
  label,
  choices: ({ db }) => personChoices(db, ['user_comment <> ?', user_comment]),
  run: ({ db }, user_id) => void db.update('user', { user_id }, { user_comment }),
})

export const commentRights = [
  commentRight('Publish a person’s comments at once', '0'),
  commentRight('Hold a person’s comments for review', '1'),
  commentRight('Bar a person from commenting', '2'),
]
