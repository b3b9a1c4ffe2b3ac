/*
 * Builds two console actions that turn a person's cards to failing or back to working.
 */
import type { ConsoleAction } from '../../console/consoleAction'
import { personChoices } from '../accounts/personChoices'

const switchCards = (label: string, toFailing: boolean): ConsoleAction => ({
  person: 'Bank',
  label,
  // Offers only people whom the switch would change: the first action leaves out those already
  // failing.
  choices: ({ db, payments }) => personChoices(db).filter(({ id }) => payments.isFailing(id) !== toFailing),
  run: ({ payments }, user_id) => void payments.setFailing(user_id, toFailing),
})

export const bankActions = [
  switchCards('Make a person’s cards fail', true),
  switchCards('Make a person’s cards work again', false),
]
