import { expect, test } from 'vitest'
import { firstOfFlow } from './flows'
import { addRoutes } from './routeTable'

addRoutes([
  {
    flows: [
      { drafts: [], begins: { CreateDeals: () => true }, steps: ['CreateDealMore'] },
      { drafts: [], begins: { FindJob: () => true }, steps: ['JobPostForm'] },
    ],
  },
])

test.each([
  ['a first screen', ['drawerNavigation', 'CreateDeals', 'FindJob'], 2],
  ['a step, past another flow', ['drawerNavigation', 'CreateDeals', 'FindJob', 'CreateDealMore'], 1],
  ['a step that was opened alone', ['drawerNavigation', 'CreateDeals', 'JobPostForm'], -1],
  ['a visitor', ['drawerNavigation', 'CreateDeals', 'productDetail'], -1],
])('%s ends only the flow that it belongs to', (_, names, first) => {
  expect(firstOfFlow(names.map((name) => ({ name })))).toBe(first)
})
