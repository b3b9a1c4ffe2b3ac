import { rowsOf } from '@/core/api/answer'
import { boostIsEnable, productApi } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'
import type { UserRecord } from '@/core/types'
import { codeOf } from '@/features/content/kinds'
import type { BoostKind } from '../types'

/** What a paid boost of a kind costs. It is refused where that kind can't be boosted. */
export const getBoostStatus = post(boostIsEnable.CHECK_BOOST_IS_ENABLE)

/** The promotions on offer. It is refused while there are none, perhaps with an empty list. */
export const getPromoteStatus = get(boostIsEnable.GET_PROMOTE_STSTUS, { read: rowsOf })

/** What a boost costs now. With `day`, it is a promotion for so many days. */
export async function askPrice(kind: BoostKind, day?: string) {
  if (day) return (await getPromoteStatus()).data?.find((option) => String(option.day) === day)?.price
  return (await getBoostStatus({ country_id: '1', type_id: codeOf('BoostType', kind) })).data?.boost_price
}

const free = { once: true, quiet: true, defaultMessage: 'Some Error Occurred.' } as const
const boostProduct = post(productApi.UPDATE_BOOST, free)
const storyBoost = post(boostIsEnable.STORY_BOOST, free)
const eventBoost = post(boostIsEnable.EVENT_BOOST, free)
const dealBoost = post(boostIsEnable.DEAL_BOOST, free)
const jobBoost = post(boostIsEnable.JOB_BOOST, free)
const profileBoost = post(boostIsEnable.PROFILE_BOOST, free)

/** Asks for the free boost of an item. The caller shows what the server says. */
export function askFreeBoost(kind: BoostKind, id: string, user: UserRecord) {
  const row = { from: { form: id } }
  const { is_subscription = '0', city_id = '', state_id = '', zipcode } = user
  switch (kind) {
    case 'product':
      return boostProduct({ product_id: id, is_subscription }, row)
    case 'post':
      return storyBoost({ story_id: id, is_subscription }, row)
    case 'event':
      return eventBoost({ event_id: id, is_subscription }, row)
    case 'deal':
      return dealBoost({ deals_id: id, is_subscription }, row)
    case 'job':
      return jobBoost({ job_id: id, is_subscription }, row)
    case 'profile':
      return profileBoost({ city_id, state_id, zipcode, is_subscription }, row)
  }
}
