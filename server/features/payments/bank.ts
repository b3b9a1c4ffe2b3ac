import type { Choice, ConsoleAction } from '../../console/consoleAction'

const switchCards = (label: string, toFailing: boolean): ConsoleAction => ({
  person: 'Bank',
  label,
  choices: ({ db, payments }) =>
    db
      .all<Choice>('SELECT user_id AS id, first_name AS label FROM user ORDER BY first_name')
      .filter(({ id }) => payments.isFailing(id) !== toFailing),
  run: ({ payments }, user_id) => void payments.setFailing(user_id, toFailing),
})

export const bankActions = [
  switchCards('Make a person’s cards fail', true),
  switchCards('Make a person’s cards work again', false),
]
