import { useEffect } from 'react'
import { checkSession } from '@/core/session/checkSession'
import { fetchFirstSettings } from '@/core/session/settingsSlice'
import { setApproxPosition, setUserIp } from '@/core/session/userSlice'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { getOrderBadgeCounts } from '@/features/orders/badgeCounts'
import { whenIdle } from '@/platform/whenIdle'
import { getIpAddress, getLatLongFromNetwork } from '@/toolkit/outside/places'

/** Retries once if there is no answer. */
const twice = async <Answer>(ask: () => Promise<Answer | null>) => (await ask()) ?? (await ask())

/** Loads what every screen relies on, when the app starts and whenever the user changes. */
export function useStartUp() {
  const dispatch = useAppDispatch()
  const user_id = useUser()?.user_id

  useEffect(
    () =>
      whenIdle(() => {
        void dispatch(fetchFirstSettings())
        void twice(getIpAddress).then((ip) => ip && dispatch(setUserIp(ip)))
        void twice(getLatLongFromNetwork).then((position) => position && dispatch(setApproxPosition(position)))
      }),
    [dispatch],
  )

  useEffect(() => {
    if (!user_id) return
    return whenIdle(() => {
      void dispatch(checkSession())
      void dispatch(getOrderBadgeCounts())
    })
  }, [dispatch, user_id])
}
