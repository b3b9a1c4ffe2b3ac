import { DEALS_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { editing } from '@/features/content/editing'
import { ownToEdit } from '@/features/content/ownToEdit'
import { getDeal } from '../requests'

/** The platform's share. Only vouchers need it, so nobody else is told that it is missing. */
export const dealsSetting = post(DEALS_APIS.DEALS_SETTING, { background: true, isAnonymous: true })

export const getOwnDeal = async (deals_id: string) =>
  ownToEdit(await getDeal({ deals_id }), 'deal', ({ user_id }) => user_id)

export const defaultMessage = 'Some error occurred. Please try again'

export const addDealForm = post(DEALS_APIS.ADD_DEALS, { once: true, defaultMessage, uncertain: true })

export const editDealForm = editing(
  'deals_id',
  post(DEALS_APIS.EDIT_DEALS, { once: true, defaultMessage, uncertain: true }),
)
