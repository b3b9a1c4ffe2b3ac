import { ReviewApis } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useRequest } from '@/toolkit/screens/useRequest'
import { TIP_STATUS } from './rules/orderCodes'
import { orderName } from './rules/orderName'
import { hasDriver } from './rules/orderStatus'
import type { Reviewable, Role } from './types'

const fetchGivenTip = post(ReviewApis.GIVEN_TIP)

/** What a party has given the driver: the amount, "0" if it is too late for one, and null until then. */
export function useDriverTip(order: Reviewable, role: Role): string | null {
  const status = hasDriver(order) ? order[`${role}_tip_status`] : undefined
  const key = status === TIP_STATUS.GIVEN ? `${role}'s tip for ${order.order_id}` : null
  const { data } = useRequest(() => fetchGivenTip({ ...orderName(order), type: role }), key)
  return status === TIP_STATUS.DECLINED ? '0' : (data?.tip_amount ?? null)
}
