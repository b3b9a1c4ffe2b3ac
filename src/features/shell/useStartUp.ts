import { useEffect } from 'react'
import { checkSession } from '@/core/session/checkSession'
import { fetchFirstSettings, fetchSettings } from '@/core/session/settingsSlice'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { setApproxPosition, setUserIp } from '@/core/session/userSlice'
import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import { getOrderBadgeCounts } from '@/features/orderRecord/badgeCounts'
import { network } from '@/platform/network'
import { whenIdle } from '@/platform/whenIdle'
import { getIpAddress, getLatLongFromNetwork } from '@/toolkit/outside/places'
import { useNews } from '@/toolkit/screens/useNews'

/** Retries once if there is no answer. */
const twice = async <Answer>(ask: () => Promise<Answer | null>) => (await ask()) ?? (await ask())

/** Loads what every screen relies on, when the app starts and whenever the user changes. */
export function useStartUp() {
  const dispatch = useAppDispatch()
  const user_id = useUser()?.user_id
  const zip = useAppSelector(shoppingZip)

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
    if (user_id) return whenIdle(() => void dispatch(checkSession()))
  }, [dispatch, user_id])

  // Another place loads the marketplace anew, and the badge in its header with it.
  useEffect(() => {
    if (user_id) return whenIdle(() => void dispatch(getOrderBadgeCounts()))
  }, [dispatch, user_id, zip])
  useNews(() => void dispatch(getOrderBadgeCounts()), user_id !== undefined)
  // A guest's login would otherwise be the first to find an iPhone's connections lost, and nothing sends that again.
  useNews(() => void dispatch(fetchSettings()), network.isLostWhileAway && !user_id)
}
