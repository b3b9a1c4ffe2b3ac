import { useEffect } from 'react'
import { ListenerNames } from '@/core/channels'
import { emit } from '@/core/eventBus'
import { useAppDispatch, useUser } from '@/core/hooks'
import { checkSession } from '@/core/session'
import { fetchSettings } from '@/core/settingsSlice'
import { setApproxPosition, setUserIp } from '@/core/userSlice'
import { getOrderBagdeCounts } from '@/features/orders'
import { getIpAddress, getLatLongFromNetwork } from '@/toolkit/places'

/** Retries once if there is no answer. */
const twice = async <Answer>(ask: () => Promise<Answer | null>) => (await ask()) ?? (await ask())

/** Loads what every screen relies on, when the app starts and whenever the user changes. */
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
