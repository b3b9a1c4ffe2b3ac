import { nanoid } from '@reduxjs/toolkit'
import type { AppThunk } from '@/core/store/state'
import { sendChatMessage } from '@/features/chat/sendChatMessage'
import { changeMessage } from '../messageDraftSlice'

/** Sends what stands in the field, which it leaves only once it is stored. Resolves with whether it was. */
export const sendDraft =
  (str: string, text: string): AppThunk<boolean> =>
  async (dispatch, getState) => {
    if (!text.trim() || getState().messageDraft.isSending) return false
    const box = getState().messageDraft.box || nanoid()
    dispatch(changeMessage({ text, box, leaving: text, isSending: true }))
    const isSent = (await sendChatMessage(str, text, box)) === 'sent'
    const { text: now, leaving } = getState().messageDraft
    const rest = isSent && now ? now.slice(leaving.length) : now
    dispatch(changeMessage({ text: rest, leaving: '', isSending: false }))
    return isSent
  }
