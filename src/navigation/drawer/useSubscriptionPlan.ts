import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { getSubscriptionsPlan, type SubscriptionPlan } from '@/features/boost'

/** The premium plan on offer, asked for before the menu opens so that its entries don't move under a finger. */
export function useSubscriptionPlan() {
  const isFocused = useIsFocused()
  const [plan, setPlan] = useState<SubscriptionPlan | null>(null)

  useEffect(() => {
    if (!isFocused) return
    void getSubscriptionsPlan({ country_id: '1' }).then(({ ok, data }) => ok && setPlan(data))
  }, [isFocused])

  return plan
}
