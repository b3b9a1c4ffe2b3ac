import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import type { CommunityRecord } from '@/features/sharing/types'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import type { AnsweredQuestion } from '@/toolkit/rules/questions'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { QuestionDialog } from '@/toolkit/ui/questions/QuestionDialog'
import { changeMembership } from './changeMembership'

/** By `community_join`. */
const standings: Partial<Record<string, { label: string; menuLabel: string }>> = {
  '0': { label: 'Pending', menuLabel: 'Pending' },
  '1': { label: 'Following', menuLabel: 'Unfollow' },
}
const stranger = { label: 'Join', menuLabel: 'Follow' }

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
export function useJoin(
  { id, community_join, is_questionnaire, questionnaire }: CommunityRecord,
  { keepsAnswers }: Options = {},
) {
  const dispatch = useAppDispatch()
  const requireLogin = useRequireLogin()
  const [isAsking, setAsking] = useState(false)
  const questions = is_questionnaire === '1' ? (questionnaire ?? []) : []
  const isMember = community_join === '1'

  const [send, isBusy] = useSubmit(async (status: '0' | '1', answers: readonly AnsweredQuestion[] = []) => {
    const { ok } = await dispatch(changeMembership(id, status, answers))
    if (ok) setAsking(false)
  })

  const join = () => (questions.length ? setAsking(true) : send('1'))
  return {
    ...(standings[community_join] ?? stranger),
    isMember,
    isPending: community_join === '0',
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
