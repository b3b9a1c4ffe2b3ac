import { expect, test } from 'vitest'
import { readDealChoice } from './readThings'

test('a thing without a name is called what it is', () =>
  expect(readDealChoice({ deals_id: '7', image: 'bowl.webp' } as never)).toMatchObject({ name: 'Deal' }))
