import { communityApi } from '@/core/api/endpoints'
import type { JoinRequestRecord } from '@/features/communities/types'
import type { PublicUser } from '@/features/people/types'
import { answerRules, matchAnswers, type AnsweredQuestion, type Question } from '@/toolkit/rules/questions'
import { refuse } from '../../api/answers'
import { check } from '../../api/check'
import { noLongerExists, owner, signedIn, type SignedInContext } from '../../api/endpoints'
import { choice, id, json, list, record, text } from '../../api/fields'
import { findZip } from '../../maps/zipcodes'
import type { Resources } from '../../resources'
import type { Database } from '../../storage/database'
import { notify } from '../notifications/notifications'
import { publicColumns, requireAccount, toPublicUser } from '../people/publicUser'
import { creatorOf, findCommunity, openCommunity, type Community, type Membership } from './communities'

const community_id = id

const answers = list(record({ question: text(500), answer: text(2000).or('') }), 50)

/** The community's own questions with what was sent for each, in their order. */
function answersTo(community: Community, sent: readonly AnsweredQuestion[]) {
  if (community.is_questionnaire !== '1') return []
  const { answered } = matchAnswers(JSON.parse(community.questionnaire) as Question[], sent)
  check(answerRules(answered))
  return answered
}

function join(context: SignedInContext, community: Community, sent: readonly AnsweredQuestion[]) {
  const { db, outbox, user } = context
  if (community.membership === 'member') return
  const answered = answersTo(community, sent)
  const answer = answered.length ? JSON.stringify(answered) : ''
  // Asked twice, it is one request, with what was answered last.
  if (community.membership === 'pending') {
    db.update('membership', { user_id: user.user_id, community_id: community.community_id }, { answer })
    return
  }
  // Whoever was once turned away doesn't get in unseen.
  const state = community.auto_approve === '1' && community.membership !== 'rejected' ? 'member' : 'pending'
  db.run(
    `INSERT INTO membership (user_id, community_id, state, answer, created_at) VALUES (?, ?, ?, ?, ?)
     ON CONFLICT DO UPDATE SET state = excluded.state, answer = excluded.answer, created_at = excluded.created_at`,
    user.user_id,
    community.community_id,
    state,
    answer,
    new Date(),
  )
  const [type, did] =
    state === 'member'
      ? (['COMMUNITY_DETAILS', 'has joined'] as const)
      : (['COMMUNITY_REQUESTS', 'asks to join'] as const)
  notify(db, outbox, community.create_by, {
    title: community.group_name,
    body: `${user.first_name} ${did}.`,
    data: { type, id: community.community_id },
  })
}

/**
 * Ends a membership. Whoever has left may ask again, since an answer can get lost: even where the community sleeps, and is
 * closed to them by now. A request stays: whoever could take it back would be forgotten, an earlier rejection included.
 */
function leave(context: SignedInContext<{ community_id: typeof community_id }>) {
  const { db, fields, user } = context
  if (creatorOf(context) === user.user_id) throw refuse('You can not leave a community that you have created.')
  db.run(
    "DELETE FROM membership WHERE community_id = ? AND user_id = ? AND state = 'member'",
    fields.community_id,
    user.user_id,
  )
}

const statusOf = { member: '1', rejected: '2', pending: '0' } as const

/** The people in this state, with what they have answered. The creator is a member too, without answers. */
function requestsOf(db: Database, community_id: string, state: Membership): JoinRequestRecord[] {
  return db
    .all<PublicUser & { zipcode: string; answer: string }>(
      `SELECT ${publicColumns}, user.zipcode, answer FROM membership JOIN user USING (user_id)
       WHERE community_id = ? AND state = ?
       ORDER BY membership.created_at DESC, user.user_id`,
      community_id,
      state,
    )
    .map(({ zipcode, answer, ...person }) => {
      const place = findZip(zipcode)
      return {
        ...toPublicUser(person),
        city_name: place?.city ?? '',
        state_name: place?.state ?? '',
        status: statusOf[state],
        answer,
      }
    })
}

/** Lets somebody in who has asked, or turns them away, even when they are in already. They hear of it. */
export function decide({ db, outbox }: Resources, communityId: string, userId: string, state: 'member' | 'rejected') {
  const community = findCommunity(db, communityId, userId)
  if (!community) throw noLongerExists()
  if (community.create_by === userId) throw refuse('You can not change your own membership.')
  // Whoever has just left is turned away for the next time, and needn't hear of it.
  if (!community.membership && state === 'rejected') {
    requireAccount(db, userId)
    db.insert('membership', { user_id: userId, community_id: communityId, state, created_at: new Date() })
    return
  }
  const { changes } = db.run(
    'UPDATE membership SET state = ? WHERE community_id = ? AND user_id = ? AND state <> ?',
    state,
    communityId,
    userId,
    state,
  )
  if (!changes) return
  const wasMember = community.membership === 'member'
  notify(db, outbox, userId, {
    title: community.group_name,
    body: wasMember
      ? 'You are no longer a member.'
      : `Your request to join has been ${state === 'member' ? 'approved' : 'rejected'}.`,
    data: { type: 'COMMUNITY_DETAILS', id: communityId },
  })
}

export const joiningEndpoints = [
  signedIn(
    communityApi.JOIN_COMMUNITY,
    // Whoever leaves sends the JSON of an empty text.
    { community_id, status: choice('0', '1'), questionnaire: json(answers).or([]) },
    (context) => {
      const { community_id, status, questionnaire } = context.fields
      if (status === '1') join(context, openCommunity(context, community_id), questionnaire)
      else leave(context)
    },
  ),

  owner(communityApi.REQ_USER_DATA, { community_id }, creatorOf, ({ db, fields }) => ({
    pending_list: requestsOf(db, fields.community_id, 'pending'),
    approved_list: requestsOf(db, fields.community_id, 'member'),
    rejected_list: requestsOf(db, fields.community_id, 'rejected'),
  })),

  owner(
    communityApi.UPDATE_USER_STATUS,
    { community_id, join_user_id: id, status: choice('1', '2') },
    creatorOf,
    (context) => {
      const { community_id, join_user_id, status } = context.fields
      decide(context, community_id, join_user_id, status === '1' ? 'member' : 'rejected')
    },
  ),
]
