import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useAppDispatch, useIsPaused } from '@/core/store/hooks'
import { wouldAnyTabAsk } from '@/platform/askBeforeClosing'
import { hasUnfinished, useUnfinished } from '@/toolkit/back/unfinished'
import { useBack } from '@/toolkit/back/useBack'
import { giveUpLogin } from '../logOut'
import { useKeptWork } from '../useKeptWork'

const askToGiveUp = () =>
  askToConfirm(
    'Go on as a guest ?',
    'What you have begun waits for your login. If you go on as a guest, it will be lost.',
    ['Go on', 'Stay'],
  )

/**
 * How the login is left without one. Where a login has ended, that gives up all that was open, in other tabs too: whoever has
 * unfinished work is asked before, and no link closes the login meanwhile.
 */
export function useLeaving() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isPaused = useIsPaused()
  const [hadWork] = useState(hasUnfinished)
  const keepsWork = useKeptWork()
  const hasWork = isPaused && (hadWork || keepsWork)

  const leave = async () => {
    if (!isPaused) return navigation.goBack()
    if ((hasWork || wouldAnyTabAsk()) && !(await askToGiveUp())) return
    dispatch(giveUpLogin())
  }
  useBack(() => void leave(), { when: isPaused })
  useUnfinished(hasWork, { outlivesReload: true })
  return () => void leave()
}
