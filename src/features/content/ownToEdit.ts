import type { Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'

/** The record that an edit form has asked for, if it is the user's own. Another's is answered like a refusal. */
export function ownToEdit<Item>(outcome: Outcome<Item>, noun: string, ownerOf: (item: Item) => string): Outcome<Item> {
  const isOwn = outcome.data && ownerOf(outcome.data) === client.currentUser()?.user_id
  if (isOwn) return outcome
  return { ...outcome, ok: false, data: null, message: outcome.message || `This ${noun} can’t be edited.` }
}
