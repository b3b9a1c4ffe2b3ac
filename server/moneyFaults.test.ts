import { expect, test } from 'vitest'
import { moneyFaults } from './moneyFaults'
import { startTestBackend } from './testing'

test('the money of the demo neighbourhood adds up', async () => {
  const backend = await startTestBackend()
  expect(moneyFaults(backend.db)).toEqual([])
  await backend.close()
})
