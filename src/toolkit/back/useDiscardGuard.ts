import { useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useUnfinished } from './unfinished'
import { useBack } from './useBack'

export interface Question {
  title?: string
  text?: string
  answers?: [yes: string, no: string]
  /** What follows a yes. By default, the screen closes. */
  leave?: () => void
}

/** Whether to give up what was entered. */
export const askToDiscard = ({
  title = 'Discard',
  text = 'Are you sure you want to discard changes ?',
  answers = ['Yes', 'No'],
}: Question = {}) => askToConfirm(title, text, answers)

/** Asks before Back or a reload gives up what was entered on a screen. Whatever opens meanwhile opens above it. */
export function useDiscardGuard(hasWork: boolean, question: Question = {}) {
  const navigation = useNavigation()
  const { leave = navigation.goBack } = question
  const ask = async () => {
    if (await askToDiscard(question)) leave()
  }
  useBack(() => void ask(), { when: hasWork })
  useUnfinished(hasWork)
}
