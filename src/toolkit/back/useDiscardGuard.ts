import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { askBeforeClosing } from '@/platform/askBeforeClosing'
import { useBack } from './useBack'

interface Question {
  title?: string
  text?: string
  answers?: [yes: string, no: string]
  /** Runs once the screen is being left, to empty a draft that outlives it. */
  onDiscard?: () => void
}

/** Asks before Back gives up what was entered on a screen. In the browser, a reload and closing the page ask, too. */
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
  useEffect(() => (hasWork ? askBeforeClosing() : undefined), [hasWork])
}
