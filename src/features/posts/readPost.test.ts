import { expect, test } from 'vitest'
import { readPost } from './readPost'
import type { Post, PostList, PostRow } from './types'

const row: PostRow = {
  id: '7',
  story_id: '7',
  share_id: '7',
  feed_type: 1,
  user_id: '101',
  sellerDetails: { seller_id: '101', seller_name: 'Theo', profile: '', is_subscription: '1', verified: '1' },
  create_at: '2026-03-01 17:05:00',
  title: '<div>Hello</div>',
  caption: 'null',
  path_images: [],
  video_thumb: '',
  saved: '0',
  story_like: '1',
  like_count: '5',
  comment_count: '0',
  share_count: '0',
  sharable_link: '',
  button_name: '',
  post_type_id: '0',
  link: '',
  add_url: '0',
  tag_store: '0',
  tag_product: '0',
  product_id: '0',
  tag_event: '0',
  event_id: '0',
  tag_deals: '0',
  deals_id: '0',
  tag_job: '0',
  job_id: '0',
}

const thing = { id: '12', story_id: 'row-12' }

test.each<[PostList, Partial<PostRow>, Post['kind'], opens: string]>([
  ['FeedItemType', {}, 'post', '7'],
  ['FeedItemType', { type: '1', ...thing }, 'product', '12'],
  ['SharePostType', { type: '1', id: '7', story_id: '' }, 'post', '7'],
  ['SharePostType', {}, 'post', '7'],
  ['FeedItemType', { type: '2', ...thing }, 'event', '12'],
  ['SharePostType', { type: '4', ...thing }, 'product', '12'],
  ['FeedItemType', { type: '11', ...thing }, 'job', '12'],
  ['SharePostType', { type: '5', ...thing }, 'job', '12'],
  ['FeedItemType', { type: '99' }, 'post', '7'],
  ['FeedItemType', { type: 'profile', is_profile_boost: '1', ...thing }, 'profile', '101'],
])('in the codes of %s, %j is a %s and opens %s', (list, fields, kind, item_id) => {
  expect(readPost({ ...row, ...fields }, list)).toMatchObject({ kind, item_id })
})

const share = { id: undefined, story_id: undefined, share_id: '90', feed_type: '2' }

test.each<[PostList, object, Partial<Post>]>([
  ['FeedItemType', { id: undefined }, { post_id: '7', item_id: '7', story_id: '7', share_id: '' }],
  ['FeedItemType', { feed_type: '2', share_id: '90' }, { post_id: '7', item_id: '7', share_id: '90' }],
  ['FeedItemType', { ...share, type: '11', job_id: '7' }, { post_id: 'job-7', item_id: '7', share_id: '90' }],
  ['FeedItemType', { ...share, type: '2', id: '7' }, { post_id: 'event-7', item_id: '7', story_id: '' }],
  ['SharePostType', { ...share, type: '5', id: '7', job_id: '0' }, { post_id: 'job-7', item_id: '7' }],
])('in the codes of %s, a row with no more than %j has one name among all cards', (list, fields, names) => {
  expect(readPost({ ...row, ...fields }, list)).toMatchObject(names)
})

test('texts of digits may come as numbers', () => {
  const sellerDetails = { ...row.sellerDetails, seller_name: 7, is_subscription: 1 }
  expect(readPost({ ...row, title: 1984, story_like: 1, sellerDetails } as never, 'FeedItemType')).toMatchObject({
    title: '1984',
    liked: true,
    author: { first_name: '7', isPremium: true },
  })
})

const everything = {
  tag_deals: '1',
  deals_id: '1',
  tag_event: '1',
  event_id: '2',
  tag_job: '1',
  job_id: '3',
  tag_product: '1',
  product_id: '4',
  tag_store: '1',
}

test.each<[Partial<PostRow>, Post['tag']]>([
  [everything, { kind: 'deal', id: '1' }],
  [
    { ...everything, deals_id: '0' },
    { kind: 'event', id: '2' },
  ],
  [
    { ...everything, tag_deals: '0', tag_event: '0' },
    { kind: 'job', id: '3' },
  ],
  [
    { tag_product: '1', product_id: '4', tag_store: '1' },
    { kind: 'product', id: '4' },
  ],
  [{ tag_store: '1' }, { kind: 'profile', id: '101' }],
  [{ product_id: '4' }, null],
])('%j is tagged with %j', (fields, tag) => expect(readPost({ ...row, ...fields }, 'FeedItemType')?.tag).toEqual(tag))

test('the word "null" is no text, counts are numbers, and a row without an author is none', () => {
  expect(readPost(row, 'FeedItemType')).toMatchObject({ title: '<div>Hello</div>', caption: '', likes: 5, liked: true })
  expect(readPost({ ...row, sellerDetails: undefined as never }, 'FeedItemType')).toBeNull()
})
