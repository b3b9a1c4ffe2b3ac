import { expect, test } from 'vitest'
import type { Community } from '../types'
import { choiceFromShares, chosenIds, toggleCommunity } from './shareChoice'

/** Capitals are paid communities. */
const isPaid = (id: string) => (id === id.toUpperCase() ? '1' : '0')
const community = (id: string) => ({ id, name: id, fee: isPaid(id) === '1' ? '3.00' : null }) as Community

test.each<[story: string, stored: string, taps: string, chosen: string, toPay?: string]>([
  ['free ones add up, and a second tap takes one away', 'a', 'bca', 'bc'],
  ['one paid community takes the place of the other, and comes last', '', 'AaB', 'aB', 'B'],
  ['a paid one that the item is in costs nothing', 'Aa', 'b', 'abA'],
  ['it is left for another paid one', 'Aa', 'B', 'aB', 'B'],
  ['ticked anew, it is a new choice', 'A', 'AA', 'A', 'A'],
  ['unticked, nothing is to pay', '', 'AA', ''],
])('%s', (_, stored, taps, chosen, toPay) => {
  const shares = [...stored].map((id) => ({ community_id: id, is_selected_community: '1', is_paid: isPaid(id) }))
  const left = { community_id: 'left', is_selected_community: '1', is_paid: '0' }
  const before = choiceFromShares([left, ...shares], [...stored].map(community))
  const choice = [...taps].map(community).reduce(toggleCommunity, before)
  expect([chosenIds(choice).join(''), choice.paid?.fee?.name]).toEqual([chosen, toPay])
})
