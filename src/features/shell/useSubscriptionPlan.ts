import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { getSubscriptionsPlan } from '@/features/boost/requests'
import type { SubscriptionPlan } from '@/features/boost/types'
import { whenIdle } from '@/platform/whenIdle'

/** The premium plan that the user can buy. Loads before the menu opens, so that its entries don't shift. */
export function useSubscriptionPlan() {
  const isFocused = useIsFocused()
  const [plan, setPlan] = useState<SubscriptionPlan | null>(null)

  useEffect(() => {
    if (!isFocused) return
    return whenIdle(() => void getSubscriptionsPlan({ country_id: '1' }).then(({ ok, data }) => ok && setPlan(data)))
  }, [isFocused])

  return plan
}
