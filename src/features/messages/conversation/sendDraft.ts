import { nanoid } from '@reduxjs/toolkit'
import type { AppThunk } from '@/core/store/state'
import { sendChatMessage } from '@/features/chat/sendChatMessage'
import { changeMessage } from '../messageDraftSlice'

/**
 * Sends what stands in the field, after what is on its way already. If one can't be sent, it comes back into the field with
 * all after it. Resolves with whether all are stored.
 */
export const sendDraft =
  (str: string, text: string): AppThunk<boolean> =>
  async (dispatch, getState) => {
    if (!text.trim()) return false
    const { leaving: before, returned } = getState().messageDraft
    const next = returned.length ? returned : [{ text, box: nanoid() }]
    dispatch(changeMessage({ text: '', returned: [], leaving: [...before, ...next] }))
    // Whoever sends those takes it along.
    if (before.length) return false

    for (let [letter] = next; letter; [letter] = getState().messageDraft.leaving) {
      const isSent = (await sendChatMessage(str, letter.text, letter.box)) === 'sent'
      const { text: typed, leaving } = getState().messageDraft
      // Somebody else writes here by now.
      if (leaving[0]?.box !== letter.box) return false
      if (!isSent) {
        const all = typed ? [...leaving, { text: typed, box: nanoid() }] : leaving
        dispatch(changeMessage({ text: all.map(({ text }) => text).join('\n'), returned: all, leaving: [] }))
        return false
      }
      dispatch(changeMessage({ leaving: leaving.slice(1) }))
    }
    return true
  }
