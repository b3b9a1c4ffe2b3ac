import type { Outcome } from '@/core/api/answer'
import { askLater } from '@/core/api/askLater'
import { toast } from '@/core/signals/overlays'
import type { PaidRecord } from './types'

/**
 * For somebody who has gone home after a lost answer, with the promise to hear of it: says so if the list of what they have
 * bought shows it. Nothing is bought without them.
 */
export const tellIfPlaced = (look: () => Promise<Outcome<readonly PaidRecord[]>>, words: string) => ({
  onLeft: (attempt_id: string) =>
    askLater(look, ({ data }) => {
      if (data?.some((one) => one.attempt_id === attempt_id)) toast(words, { type: 'success' })
    }),
})
