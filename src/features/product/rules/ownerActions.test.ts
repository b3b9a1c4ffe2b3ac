import { expect, test } from 'vitest'
import { ownerActions } from './ownerActions'

test.each([
  [null, []],
  ['0', []],
  ['1', ['Mark Pending', 'Mark Sold', 'Delete Listing']],
  ['2', ['Delete Listing']],
  ['3', ['Mark Pending', 'Mark Available', 'Delete Listing']],
  ['4', ['Mark Sold', 'Mark Available', 'Delete Listing']],
  ['5', ['Mark Pending', 'Mark Sold', 'Delete Listing']],
  ['6', ['Mark Pending', 'Mark Available', 'Delete Listing']],
])('the owner of a listing in state %s can edit it and %j', (status, more) => {
  expect(ownerActions(status)).toEqual(['Edit', ...more])
})
