import { boostIsEnable, OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { parseObjectToArray } from '@/toolkit/rules/json'
import type { UserPayment } from './types'

/** The user's remembered cards. The first is the one that is charged. */
export const fetchCreditCard = post(OrdersApi.GET_CARD, { background: true })

/** All that the user has paid and got back, newest first. */
export const userPaymentList = post(boostIsEnable.USER_PAYEMNT_LIST, {
  read: ({ total, list }) => ({
    total,
    list: parseObjectToArray(list).map(({ status, ...payment }): UserPayment => ({
      ...payment,
      isPaid: status === '1',
      isRefund: status === '2',
    })),
  }),
})
