import type { AppThunk } from '@/core/store/state'
import { postKind } from '@/features/posts/postKind'
import { communityKind } from '@/features/sharing/communityKind'
import type { AnsweredQuestion } from '@/toolkit/rules/questions'
import { communityDetails } from './communityDetails'
import { joinCommunity } from './requests'

/** Joins a community ("1") or leaves it ("0"). Whoever joins is in or has to wait, as the server decides. */
export const changeMembership =
  (community_id: string, status: '0' | '1', answers: readonly AnsweredQuestion[] = []): AppThunk<{ ok: boolean }> =>
  async (dispatch) => {
    // Whoever leaves has nothing to say, which is the JSON text of an empty one.
    const questionnaire = status === '0' ? '""' : answers.length ? JSON.stringify(answers) : ''
    const { ok, sent } = await joinCommunity({ community_id, status, questionnaire })
    if (!ok) {
      // It asks other questions by now, or sleeps, or only the answer got lost. Whatever shows it loads it again.
      if (sent) dispatch(communityKind.created())
      return { ok }
    }

    const detail = await dispatch(communityDetails.ask(community_id))
    // Without an answer, whatever shows it does the same.
    if (detail.failure) dispatch(communityKind.created())
    else if (detail.data) {
      const { membership, members } = detail.data
      dispatch(communityKind.changed(community_id, { membership, members }))
    }
    // An inactive one is closed to those who have left.
    else dispatch(communityKind.changed(community_id, { membership: 'none' }))
    dispatch(postKind.created())
    return { ok }
  }
