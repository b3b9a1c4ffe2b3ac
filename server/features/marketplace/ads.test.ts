/*
 * Follows the links of the planted ads and suggestions and checks that their targets are in the
 * database.
 */
import { expect, onTestFinished, test } from 'vitest'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { sharePath } from '../../http/shareLink'
import { startTestBackend } from '../../testing'
import { placementsFor } from './ads'

test('the ads and suggestions in the lists lead to shops and posts that exist', async () => {
  const backend = await startTestBackend()
  onTestFinished(() => backend.close())
  const lists = backend.db.all<{ list: string }>('SELECT DISTINCT list FROM placement')
  const links = lists.flatMap(({ list }) => {
    // With 99 rows on the page, positions up to 99 are all within reach and no strip is left out
    // for being too far down.
    const { advData, suggestionData } = placementsFor(backend.db, list, 1, 99)
    return [
      ...advData.flatMap(({ ad }) => ad.map(({ buttonLink }) => buttonLink)),
      ...suggestionData.map(({ link }) => link),
    ]
  })
  const pages = [
    ...backend.db
      .all<{ user_id: string }>(`SELECT user_id FROM shop WHERE status = '1'`)
      .map(({ user_id }) => sharePath('profile', user_id)),
    ...backend.db.all<{ post_id: string }>('SELECT post_id FROM post').map(({ post_id }) => sharePath('post', post_id)),
  ]
  // Without this, a database with no placements would pass the next check trivially.
  expect(links.length).toBeGreaterThan(lists.length)
  // A missing link becomes '', which matches no page and so fails.
  expect(links.filter((link) => !pages.includes(link ?? ''))).toEqual([])

  const { advData = [] } = await backend.post(feedcategoriesApi.FEED_FETCH_FEED, { zipcode: '07040' })
  expect(advData).toMatchObject([{ ad: [{ buttonLink: expect.stringContaining(backend.address) }, {}, {}] }])
})
