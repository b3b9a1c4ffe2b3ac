import { DEALS_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const getDealList = post(DEALS_APIS.GET_DEAL_LIST)
