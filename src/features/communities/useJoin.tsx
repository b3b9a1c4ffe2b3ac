import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import type { Community } from '@/features/sharing/types'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import type { AnsweredQuestion } from '@/toolkit/rules/questions'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { QuestionDialog } from '@/toolkit/ui/questions/QuestionDialog'
import { changeMembership } from './changeMembership'

const labels = {
  none: { label: 'Join', menuLabel: 'Follow' },
  pending: { label: 'Pending', menuLabel: 'Pending' },
  member: { label: 'Following', menuLabel: 'Unfollow' },
}

/** What the buttons for joining show and do. */
export type Joining = ReturnType<typeof useJoin>

interface Options {
  /** What was typed is still there after the cross, but not after "Cancel". */
  keepsAnswers?: boolean
}

/**
 * Joining a community and leaving it. Whoever joins answers its questions first, and the server decides whether they are
 * in or have to wait. Draw `dialog` beside the button.
 */
export function useJoin({ id, membership, ...community }: Community, { keepsAnswers }: Options = {}) {
  const dispatch = useAppDispatch()
  const requireLogin = useRequireLogin()
  const [isAsking, setAsking] = useState(false)
  const questions = community.asksQuestions ? community.questions : []
  const isMember = membership === 'member'

  const [send, isBusy] = useSubmit(async (status: '0' | '1', answers: readonly AnsweredQuestion[] = []) => {
    const { ok } = await dispatch(changeMembership(id, status, answers))
    if (ok) setAsking(false)
  })

  const join = () => (questions.length ? setAsking(true) : send('1'))
  return {
    ...labels[membership],
    isMember,
    isPending: membership === 'pending',
    isBusy,
    press: () => requireLogin(() => (isMember ? send('0') : join())),
    dialog: questions.length > 0 && (
      <QuestionDialog
        visible={isAsking}
        onClose={() => setAsking(false)}
        questions={questions}
        confirmLabel="Join"
        busy={isBusy}
        keepAnswers={keepsAnswers ? 'ifDismissed' : 'never'}
        onConfirm={(answers) => send('1', answers)}
      />
    ),
  }
}
