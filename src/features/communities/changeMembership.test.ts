import { beforeEach, expect, test } from 'vitest'
import { communityApi } from '@/core/api/endpoints'
import { communityKind } from '@/features/sharing/communityKind'
import { readCommunity } from '@/features/sharing/readCommunity'
import { getMyCommunities } from '@/features/sharing/requests'
import type { Community } from '@/features/sharing/types'
import { startApp, type TestApp } from '@/testing/startApp'
import { communities as demo } from '../../../server/features/communities/demoCommunities'
import { changeMembership } from './changeMembership'

let app: TestApp
let rows: Community[]
beforeEach(async () => {
  app = await startApp()
  await app.logIn('ben')
  rows = (await getMyCommunities({ type: '1', page: 1 })).data!.map(readCommunity)
})

/** What a list shows that was loaded before the change. */
function shown(id: string) {
  const row = rows.find((one) => one.id === id)!
  const { membership, members } = communityKind.withChanges(row, app.state().records.changes[`community ${id}`])
  return [membership, members]
}
const sent = () => app.requests.find(({ path }) => path === communityApi.JOIN_COMMUNITY)?.fields

test('an open community takes somebody in at once, and lists that are open already show it', async () => {
  await app.dispatch(changeMembership(demo.plants.id, '1'))
  expect(sent()).toMatchObject({ community_id: demo.plants.id, status: '1', questionnaire: '' })
  expect(shown(demo.plants.id)).toEqual(['member', 7])

  app.requests.length = 0
  await app.dispatch(changeMembership(demo.plants.id, '0'))
  expect(sent()).toMatchObject({ status: '0', questionnaire: '""' })
  expect(shown(demo.plants.id)).toEqual(['none', 6])
})

test('whoever answers questions waits for the creator', async () => {
  const { questions } = rows.find(({ id }) => id === demo.makers.id)!
  const answers = questions.map((question, place) => ({ ...question, answer: place ? '' : ' Spoons ' }))
  expect(await app.dispatch(changeMembership(demo.makers.id, '1', answers))).toEqual({ ok: true })
  expect(JSON.parse(sent()!.questionnaire as string)).toEqual(answers)
  expect(shown(demo.makers.id)).toEqual(['pending', 7])
})

test('whoever has answered questions that were changed meanwhile is refused, and gets the new ones', async () => {
  const questionnaire = JSON.stringify([{ question: 'Which clay?', required: '0' }])
  app.backend.db.update('community', { community_id: demo.makers.id }, { questionnaire })
  const answers = [{ question: 'What do you make?', required: '1', answer: 'Spoons' }]
  expect(await app.dispatch(changeMembership(demo.makers.id, '1', answers))).toEqual({ ok: false })
  expect(app.state().records.createdAt[communityKind.name]).toBeGreaterThan(0)
})

test('if the new standing doesn’t arrive, whatever shows the community asks for it again', async () => {
  app.loseNext(communityApi.COMMUNITY_DETIALS)
  expect(await app.dispatch(changeMembership(demo.plants.id, '1'))).toEqual({ ok: true })
  expect(shown(demo.plants.id)).toEqual(['none', 6])
  expect(app.state().records.createdAt[communityKind.name]).toBeGreaterThan(0)
})
