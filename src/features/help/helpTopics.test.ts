import { expect, test } from 'vitest'
import { helpTopics, inTitleCase } from './helpTopics'

test('lists the pages by name, whatever their case, without the hidden ones', () => {
  const pages = [
    { help_page_id: '1', page_name: 'Buying', status: '1' },
    { help_page_id: '2', page_name: 'secret', status: '2' },
    { help_page_id: '3', page_name: 'about us', status: '0' },
    { help_page_id: '4', page_name: 'ABOUT US', status: '1' },
  ]
  expect(helpTopics(pages).map(({ help_page_id }) => help_page_id)).toEqual(['3', '4', '1'])
})

test.each([
  ['drop-off and pick-up policy', 'Drop-off And Pick-up Policy'],
  ['FAQ  élan', 'FAQ  Élan'],
])('%s is shown as %s', (name, shown) => {
  expect(inTitleCase(name)).toBe(shown)
})
