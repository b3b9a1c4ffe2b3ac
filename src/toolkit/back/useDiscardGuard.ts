import { useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useBack } from './useBack'
import { useUnfinished } from './unfinished'

export interface Question {
  title?: string
  text?: string
  answers?: [yes: string, no: string]
}

/** Asks before Back or a reload gives up what was entered on a screen. Whatever opens meanwhile opens above it. */
export function useDiscardGuard(
  hasWork: boolean,
  { title = 'Discard', text = 'Are you sure you want to discard changes ?', answers = ['Yes', 'No'] }: Question = {},
) {
  const navigation = useNavigation()
  const ask = async () => {
    if (await askToConfirm(title, text, answers)) navigation.goBack()
  }
  useBack(() => void ask(), { when: hasWork })
  useUnfinished(hasWork)
}
