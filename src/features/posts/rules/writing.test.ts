import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import type { PostTag, PostType } from '../write/types'
import { tagRules, withTag, withType } from './writing'

const button = (button_id: string) => ({ button_id, button_name: `Button ${button_id}` })
const deal: PostType = { type_id: '1', type_name: 'Deal', button: [button('1')] }
const product: PostType = { type_id: '2', type_name: 'Product', button: [button('2'), button('3')] }
const news: PostType = { type_id: '3', type_name: 'News', button: '' }
const types = [deal, product, news]

const thing = (kind: 'deal' | 'product' | 'job'): PostTag => ({ kind, id: '7', name: 'A thing' })

test.each([
  [thing('deal'), deal, '1', undefined],
  [thing('product'), product, undefined, 'Please select 1 Button.'],
  // The server has no type of that name.
  [thing('job'), null, undefined, undefined],
  [{ kind: 'url' } as const, null, undefined, 'Url cannot be empty.'],
  [null, null, undefined, undefined],
])('a post tagged with %j', (tag, type, button_id, message) => {
  const draft = withTag(tag, types)
  expect(draft).toMatchObject({ taggedItem: tag, addUrl: '', selectCategory: type })
  expect(draft.button?.button_id).toBe(button_id)
  expect(firstFailing(tagRules(draft))).toBe(message)
})

test('a product whose type could not be loaded still lacks its button', () => {
  expect(firstFailing(tagRules(withTag(thing('product'), [])))).toBe('Please select 1 Button.')
})

test.each([
  [product, '3', '3'],
  [deal, '3', '1'],
  [product, '1', undefined],
  [news, '1', undefined],
])('a post that gets the type %j while it has the button %s', (type, before, after) => {
  expect(withType(type, button(before)).button?.button_id).toBe(after)
})
