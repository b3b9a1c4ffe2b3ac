import type { Outcome } from '@/core/api/answer'
import { askLater } from '@/core/api/askLater'
import { closeAttempts } from '@/core/api/attempts'
import { toast } from '@/core/signals/overlays'

interface Left<Saved> {
  /** What the person hears once it is saved. */
  words: string
  /** Saves the same once more, in the background. */
  again: () => Promise<Outcome<Saved>>
  /** Does what follows a save. */
  finish: (saved: Saved) => void
}

/**
 * The `onLeft` of a save: whoever has gone home after a lost answer was promised to hear of it. So it is sent again once the
 * server can be reached.
 */
export const saveLater =
  <Saved>({ words, again, finish }: Left<Saved>) =>
  (attempt_id: string) =>
    askLater(again, async ({ ok, data, message }) => {
      await closeAttempts([attempt_id])
      if (ok && data) finish(data)
      toast(ok ? words : message, { type: ok ? 'success' : 'danger' })
    })
