import { useEffect } from 'react'
import { whenConnected } from '@/core/api/whenConnected'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { whenIdle } from '@/platform/whenIdle'
import { loadConversations } from './loadConversations'

/** For a screen with the chat's badge. Loads the conversations that it counts, once the screen's own content `isDrawn`. */
export function useFirstConversations(isDrawn: boolean) {
  const dispatch = useAppDispatch()
  const missingFor = useAppSelector(({ user, chat }) => (chat.everyMessage ? undefined : user.userData?.user_id))

  useEffect(() => {
    if (!isDrawn || !missingFor) return
    let isWanted = true
    let cancel = whenIdle(() => void load(0))
    async function load(retries: number) {
      const { ok } = await dispatch(loadConversations())
      if (!ok && isWanted) cancel = whenConnected(() => void load(retries + 1), retries)
    }
    return () => {
      isWanted = false
      cancel()
    }
  }, [dispatch, isDrawn, missingFor])
}
