import { BusinessApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const addBusiness = post(BusinessApi.ADD_BUSINESS, { once: true, quiet: true })
export const editBusiness = post(BusinessApi.EDIT_BUSINESS, { once: true })
