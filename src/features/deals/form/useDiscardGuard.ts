import { useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useBack } from '@/toolkit/back/useBack'

/** Asks before Back gives up what was typed on a page. */
export function useDiscardGuard(isChanged: boolean) {
  const navigation = useNavigation()
  const ask = async () => {
    if (await askToConfirm('Discard Changes', 'You will lose all your progress.', ['Yes', 'No'])) navigation.goBack()
  }
  useBack(() => void ask(), { when: isChanged })
}
