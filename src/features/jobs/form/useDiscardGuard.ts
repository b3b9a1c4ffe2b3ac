import { useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useBack } from '@/toolkit/back/useBack'

/** Asks before Back gives up a job that was begun. */
export function useDiscardGuard(hasWork: boolean) {
  const navigation = useNavigation()
  const ask = async () => {
    if (await askToConfirm('Discard', 'Are you sure you want to discard changes ?', ['Yes', 'No'])) navigation.goBack()
  }
  useBack(() => void ask(), { when: hasWork })
}
