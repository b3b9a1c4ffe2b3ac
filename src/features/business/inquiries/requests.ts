import { contactUsApi, InquiryApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const addContactUs = post(contactUsApi.ADD_CONTACT_US, { once: true })

export const getAllInquiryList = post(InquiryApi.GET_ALL_INQUIRY)

export const updateInquiryStatus = post(InquiryApi.INQUIRY_STATUS_UPDATE, { repeats: false })
