import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { posts } from '@/features/posts/posts'
import { communities } from '@/features/sharing/communities'
import type { CommunityRecord } from '@/features/sharing/types'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import type { AnsweredQuestion } from '@/toolkit/rules/questions'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { QuestionDialog } from '@/toolkit/ui/questions/QuestionDialog'
import { communityDetails } from './communityDetails'
import { joinCommunity } from './requests'

const standings = {
  '0': { label: 'Pending', menuLabel: 'Pending' },
  '1': { label: 'Following', menuLabel: 'Unfollow' },
  none: { label: 'Join', menuLabel: 'Follow' },
}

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
    // Whoever leaves has nothing to say, which is the JSON text of an empty one.
    const questionnaire = status === '0' ? '""' : answers.length ? JSON.stringify(answers) : ''
    const { ok } = await joinCommunity({ community_id: id, status, questionnaire })
    if (!ok) return
    setAsking(false)
    const { data } = await dispatch(communityDetails.ask(id))
    // An inactive one answers its former members no more.
    const { community_join, tot_member_count } = data ?? { community_join: '2' }
    dispatch(communities.changed(id, { community_join, ...(tot_member_count && { tot_member_count }) }))
    dispatch(posts.created())
  })

  const join = () => (questions.length ? setAsking(true) : send('1'))
  return {
    ...(community_join === '0' || isMember ? standings[community_join as '0' | '1'] : standings.none),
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
