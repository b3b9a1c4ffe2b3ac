import { useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useBack } from './useBack'
import { useClosingGuard } from './useClosingGuard'

interface Question {
  title?: string
  text?: string
  answers?: [yes: string, no: string]
  /** Runs once the screen is being left, to empty a draft that outlives it. */
  onDiscard?: () => void
}

/** Asks before Back, a reload or closing the page gives up what was entered on a screen. */
export function useDiscardGuard(
  hasWork: boolean,
  {
    title = 'Discard',
    text = 'Are you sure you want to discard changes ?',
    answers = ['Yes', 'No'],
    onDiscard,
  }: Question = {},
) {
  const navigation = useNavigation()
  const ask = async () => {
    if (!(await askToConfirm(title, text, answers))) return
    navigation.goBack()
    onDiscard?.()
  }
  useBack(() => void ask(), { when: hasWork })
  useClosingGuard(hasWork)
}
