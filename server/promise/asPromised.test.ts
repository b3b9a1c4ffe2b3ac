import { expect, test } from 'vitest'
import { EVENT_APIS, followApi, settingsApi } from '@/core/api/endpoints'
import { answers } from './answers'
import { asPromised } from './asPromised'

const event = {
  event_id: '1',
  colour: 'red',
  constructor: 'a word like any other',
  participate_list: [{ id: '2', colour: 'blue', is_accepted: '0' }],
}

test.each([
  ['what is promised and what is said beyond that', undefined, [{ id: '2', is_accepted: '0' }]],
  ['what is promised alone', {}, [{ id: '2' }]],
])('an answer has %s, at every depth', (_, more, participate_list) => {
  const answer = { status: true, message: 'Here.', audience: 'everyone', data: event }
  expect(asPromised(EVENT_APIS.GET_EVENT_DETAILS, answer, more)).toEqual({
    status: true,
    message: 'Here.',
    ...(!more && { audience: 'everyone' }),
    data: { event_id: '1', participate_list },
  })
})

test('an answer that only says whether it has worked has no data, and a refusal keeps its own', () => {
  expect(asPromised(followApi.ADD_FOLLOW, { status: true, data: { user_id: '1' } })).toEqual({ status: true, data: [] })
  const refusal = { status: false, message: 'No.', data: 10 }
  expect(asPromised(settingsApi.SETTINGS, refusal)).toEqual(refusal)
})

test('whatever has pictures has the stills of its videos', () => {
  const lacking = (promised: unknown, place: string): string[] => {
    if (typeof promised !== 'object' || promised === null) return []
    const inner = Object.entries(promised).flatMap(([name, field]) => lacking(field, `${place}.${name}`))
    return 'path_images' in promised && !('video_thumb' in promised) ? [place, ...inner] : inner
  }
  expect(lacking(answers, '')).toEqual([])
})
