import { useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useBack } from '@/toolkit/back/useBack'
import { useClosingGuard } from '@/toolkit/back/useClosingGuard'

/** Asks whether to give up what was entered. */
export const askToExit = (isEdit: boolean) =>
  askToConfirm(
    isEdit ? 'EDIT EVENT' : 'ADD EVENT',
    'Are you sure you want to exit, you will lose all your progress ?',
    ['EXIT', 'STAY'],
  )

/** Asks so before Back leaves a form with changes. */
export function useExitGuard(isChanged: boolean, isEdit: boolean) {
  const navigation = useNavigation()
  const leave = async () => {
    if (await askToExit(isEdit)) navigation.goBack()
  }
  useBack(() => void leave(), { when: isChanged })
  useClosingGuard(isChanged)
}
