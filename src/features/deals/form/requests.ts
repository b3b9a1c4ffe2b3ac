import type { Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { DEALS_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { getDeal } from '../requests'
import type { DealRecord } from '../types'

/** The platform's share. The form works without it, so nobody is told that it is missing. */
export const dealsSetting = post(DEALS_APIS.DEALS_SETTING, { background: true })

/** A deal to edit. Another's is answered like a refusal. */
export async function getOwnDeal(deals_id: string): Promise<Outcome<DealRecord>> {
  const outcome = await getDeal({ deals_id })
  const isOwn = outcome.data?.user_id === client.currentUser()?.user_id
  return isOwn
    ? outcome
    : { ...outcome, ok: false, data: null, message: outcome.message || 'This deal can’t be edited.' }
}

const defaultMessage = 'Some error occurred. Please try again'

export const addDealForm = post(DEALS_APIS.ADD_DEALS, { defaultMessage, uncertain: true })

export const editDealForm = post(DEALS_APIS.EDIT_DEALS, { defaultMessage, uncertain: true })
