import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { AppThunk } from '@/core/store/state'
import { setMessageFilter } from '@/features/chat/chatSlice'
import { loadConversations } from '@/features/chat/loadConversations'
import type { ChatListItem } from '@/features/chat/types'
import type { ListContent } from '@/toolkit/lists/List'
import { holdsTyped } from '@/toolkit/rules/searchWords'
import { useRequest } from '@/toolkit/screens/useRequest'

/** The conversations of the chosen filter, with the people whose name contains the text. */
export function useConversationList(searchText: string): ListContent<ChatListItem> {
  const dispatch = useAppDispatch()
  const rows = useAppSelector(({ chat }) => chat.everyMessage?.[chat.messageFilter])
  const isSought = holdsTyped(searchText)

  const load = async () => {
    const outcome = await dispatch(loadConversations())
    if (!outcome.ok) toast({ text: outcome.message, type: 'danger' })
    return outcome
  }
  const request = useRequest(load, '', { reloadsOnReturn: true })
  useFocusEffect(useCallback(() => void dispatch(leaveRareFilter), [dispatch]))

  // The badge has mostly loaded them before: then they are only brought up to date, which needs no spinner.
  const state = rows && request.state === 'loading' ? 'done' : request.state
  return { ...request, state, rows: (rows ?? []).filter(({ name }) => isSought(name)) }
}

/** No chip shows that one of these is chosen, so the user would miss their other conversations. */
export const leaveRareFilter: AppThunk = async (dispatch, getState) => {
  const filter = getState().chat.messageFilter
  if (filter === 'blocked' || filter === 'archived') dispatch(setMessageFilter('all'))
}
