import { useEffect } from 'react'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { push } from '@/platform/push'
import { whenIdle } from '@/platform/whenIdle'
import { registerDevice, takeDeviceToken } from './push/deviceToken'
import { openPush, openTarget } from './push/openPush'

/** Registers this device for push messages and handles taps on them. */
export function usePushMessages() {
  const dispatch = useAppDispatch()
  const user_id = useUser()?.user_id

  useEffect(() => push.onNewToken((token) => void dispatch(takeDeviceToken(token))), [dispatch])
  useEffect(() => push.onTap((message) => void dispatch(openPush(message))), [dispatch])
  useEffect(() => listen(ListenerNames.PUSH.OPEN, (data) => void dispatch(openTarget(data))), [dispatch])

  useEffect(() => push.keepBadgeClear(!user_id), [user_id])
  useEffect(() => whenIdle(() => void dispatch(registerDevice())), [dispatch, user_id])
}
