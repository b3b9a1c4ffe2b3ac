import { BusinessApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { editing } from '@/features/content/editing'

export const addBusiness = post(BusinessApi.ADD_BUSINESS, { once: true, quiet: true })
export const editBusiness = editing('shop_id', post(BusinessApi.EDIT_BUSINESS, { once: true }))
