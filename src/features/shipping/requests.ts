import { OrdersApi, payoutApi, productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { textFields } from '@/core/api/textFields'
import { givenTexts } from '@/toolkit/rules/presence'

export const setShippingDetailsFromSeller = post(OrdersApi.ADD_SELLER_SHIPPING_DETAILS, { repeats: false })

/** Whether a shop delivers to a zip code. The address form shows a no. */
export const verifyZipcodeFromVendor = post(OrdersApi.VALIDATE_ZIPCODE, { quiet: true })

/** Registers an address with the carriers. With `validate` "1", they also correct it. */
export const shippoAddressGet = post(productApi.SHIPPO_VERIFY_ADDRESS, { repeats: false })

/** The sender's address of the user's last listing. */
export const getShippingLastAddedAddressInProduct = post(productApi.SHIPPING_LAST_ADDRESS, {
  read: (sent) => givenTexts(sent, ['shippo_name', 'shippo_street1', 'shippo_street2', 'shippo_zipcode']),
})

export const homeDeliverOrder = post(OrdersApi.HOME_DELIVERY, { once: true })

export const fetchPayoutList = post(payoutApi.PAYOUT_LIST)

export const fetchBankDetail = post(payoutApi.GET_BANK_DETAIL, { read: textFields })

/** Also changes the account on file. */
export const addBankDetail = post(payoutApi.ADD_BANK_DETAIL, { repeats: false })
