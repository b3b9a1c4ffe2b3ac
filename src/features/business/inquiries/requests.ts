import { rowsOf } from '@/core/api/answer'
import { contactUsApi, InquiryApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { textFields } from '@/core/api/textFields'

export const addContactUs = post(contactUsApi.ADD_CONTACT_US, { once: true })

export const getAllInquiryList = post(InquiryApi.GET_ALL_INQUIRY, { read: (rows) => rowsOf(rows).map(textFields) })

export const updateInquiryStatus = post(InquiryApi.INQUIRY_STATUS_UPDATE, { repeats: false })
