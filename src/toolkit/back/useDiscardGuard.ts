import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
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
  const isAsked = useRef(false)
  const ask = async () => {
    isAsked.current = true
    if (await askToDiscard(question)) leave()
    isAsked.current = false
  }
  // It may be sent while somebody is asked. Then nothing is left to give up, and the question goes with the screen.
  const leaveUnasked = useEffectEvent(() => {
    if (isAsked.current && !question.leave) navigation.goBack()
  })
  useEffect(() => {
    if (!hasWork) leaveUnasked()
  }, [hasWork])
  useBack(() => void ask(), { when: hasWork })
  useUnfinished(hasWork)
}
