import { useEffect } from 'react'
import { ListenerNames } from '@/core/channels'
import { emit } from '@/core/eventBus'
import { useAppDispatch, useUser } from '@/core/hooks'
import { fetchSettings } from '@/core/settingsSlice'
import { setApproxPosition, setUserIp } from '@/core/userSlice'
import { getOrderBagdeCounts } from '@/features/orders'
import { getIpAddress, getLatLongFromNetwork } from '@/toolkit/places'
import { checkSession } from './checkSession'

/** Asks a second time when the first answer holds nothing. */
const twice = async <Answer>(ask: () => Promise<Answer | null>) => (await ask()) ?? (await ask())

/** What the app learns by itself, once at its start and again whenever someone else is logged in. */
export function useStartUp() {
  const dispatch = useAppDispatch()
  const user_id = useUser()?.user_id

  useEffect(() => {
    void dispatch(fetchSettings())
    void twice(getIpAddress).then((ip) => ip && dispatch(setUserIp(ip)))
    void twice(getLatLongFromNetwork).then((position) => position && dispatch(setApproxPosition(position)))
  }, [dispatch])

  useEffect(() => {
    if (!user_id) return
    void dispatch(checkSession())
    void dispatch(getOrderBagdeCounts())
    emit(ListenerNames.chatEventListner.REFRESH_CHAT)
  }, [dispatch, user_id])
}
