import { locationApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const getVendorDetails = post(locationApi.GET_VENDOR_DETAILS)
