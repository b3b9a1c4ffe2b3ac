import { useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useBack } from './useBack'

/** Asks before Back gives up what was entered on a screen. */
export function useDiscardGuard(
  hasWork: boolean,
  { title = 'Discard', text = 'Are you sure you want to discard changes ?' } = {},
) {
  const navigation = useNavigation()
  const ask = async () => {
    if (await askToConfirm(title, text, ['Yes', 'No'])) navigation.goBack()
  }
  useBack(() => void ask(), { when: hasWork })
}
