import { expect, test } from 'vitest'
import { firstOfFlow } from './flows'
import { addRoutes } from './routeTable'

addRoutes([
  {
    flows: [
      { drafts: [], begins: { FeedAdd: () => true }, steps: ['FeedAdd2'] },
      { drafts: [], begins: { FindJob: () => true }, steps: ['JobPostForm'] },
    ],
  },
])

test.each([
  ['a first screen', ['drawerNavigation', 'FeedAdd', 'FindJob'], 2],
  ['a step, past another flow', ['drawerNavigation', 'FeedAdd', 'FindJob', 'FeedAdd2'], 1],
  ['a step that was opened alone', ['drawerNavigation', 'FeedAdd', 'JobPostForm'], -1],
  ['a visitor', ['drawerNavigation', 'FeedAdd', 'productDetail'], -1],
])('%s ends only the flow that it belongs to', (_, names, first) => {
  expect(firstOfFlow(names.map((name) => ({ name })))).toBe(first)
})
