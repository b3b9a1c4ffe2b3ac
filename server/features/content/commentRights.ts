import type { Choice, ConsoleAction } from '../../console/consoleAction'

/** A button that sets how a person may comment, for those who don't already. */
const commentRight = (label: string, user_comment: '0' | '1' | '2'): ConsoleAction => ({
  person: 'Reviewer',
  label,
  choices: ({ db }) =>
    db.all<Choice>(
      'SELECT user_id AS id, first_name AS label FROM user WHERE user_comment <> ? ORDER BY first_name',
      user_comment,
    ),
  run: ({ db }, user_id) => void db.update('user', { user_id }, { user_comment }),
})

export const commentRights = [
  commentRight('Publish a person’s comments at once', '0'),
  commentRight('Hold a person’s comments for review', '1'),
  commentRight('Bar a person from commenting', '2'),
]
