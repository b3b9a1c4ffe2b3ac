import { askToConfirm } from '@/core/signals/askToConfirm'

/** What is asked before the form is given up. */
export const lossOfEvent = (isEdit: boolean) => ({
  title: isEdit ? 'EDIT EVENT' : 'ADD EVENT',
  text: 'Are you sure you want to exit, you will lose all your progress ?',
  answers: ['EXIT', 'STAY'] as [string, string],
})

export function askToExit(isEdit: boolean) {
  const { title, text, answers } = lossOfEvent(isEdit)
  return askToConfirm(title, text, answers)
}
