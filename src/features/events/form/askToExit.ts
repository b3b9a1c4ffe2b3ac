import { askToConfirm } from '@/core/signals/askToConfirm'

/** Asks whether to give up what was entered. */
export const askToExit = (isEdit: boolean) =>
  askToConfirm(
    isEdit ? 'EDIT EVENT' : 'ADD EVENT',
    'Are you sure you want to exit, you will lose all your progress ?',
    ['EXIT', 'STAY'],
  )
