import type { Outcome } from '@/core/api/answer'
import { askLater } from '@/core/api/askLater'
import { closeAttempts } from '@/core/api/attempts'
import { toast } from '@/core/signals/overlays'
import type { AddedOnce } from '@/features/payments/types'

/**
 * For somebody who has gone home after a lost answer, with the promise to hear of it. Once the server can be reached, the same
 * attempt `again` finds what it has added, or adds it after all, and `finish` does what follows a save.
 */
export const addLater = <Added>(
  noun: string,
  { attempt_id }: AddedOnce,
  again: () => Promise<Outcome<Added>>,
  finish: (added: Added) => void,
) =>
  askLater(again, async ({ ok, data, message }) => {
    await closeAttempts([attempt_id])
    if (ok && data) finish(data)
    toast(ok ? `Your ${noun} has been added.` : message, { type: ok ? 'success' : 'danger' })
  })
