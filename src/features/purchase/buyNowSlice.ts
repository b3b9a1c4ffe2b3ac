import { createAction, createSlice, isAnyOf, type PayloadAction } from '@reduxjs/toolkit'
import type { Purchase, ShippingAddress } from './types'

const noAddress: ShippingAddress = {
  name: '',
  addressLine1: '',
  addressLine2: '',
  city: null,
  state: '',
  stateId: null,
  zipcode: '',
  isZipcodeVerified: false,
  shippoAddressObjectId: null,
}

/** Where it goes to, and what follows from that. */
const noDestination = { ...noAddress, pickUpLocation: [], pickUpLocationFull: null, tax: '' }

export const noPurchase: Purchase = {
  product_id: null,
  orderType: '0',
  variant: null,
  multipleVariant: [],
  quantity: 1,
  offerAmount: '',
  ...noDestination,
  shippoShippingDetails: null,
  rememberShippingDetails: false,
  promocode: '',
  promocodeDetails: null,
  promoCheckedFor: '',
  means: undefined,
  editDeliverOrderData: null,
  d2dCancelCharge: null,
}

const buyNow = createSlice({
  name: 'buyNow',
  initialState: noPurchase,
  reducers: {
    /** Begins anew: nothing of an earlier purchase stays. */
    startPurchase: (_, { payload }: PayloadAction<Partial<Purchase> & { product_id: string }>) => ({
      ...noPurchase,
      ...payload,
    }),
    changePurchase: (state, { payload }: PayloadAction<Partial<Purchase>>) => ({ ...state, ...payload }),
    /** Also for the method that is chosen already: that is how a buyer starts over with the address. */
    selectMethod: (state, { payload: orderType }: PayloadAction<Purchase['orderType']>) => ({
      ...state,
      ...noDestination,
      orderType,
    }),
    clearShippingAddressDetails: (state) => ({ ...state, ...noAddress }),
    clearPromocode: (state) => ({ ...state, promocode: '', promocodeDetails: null }),
    clearBuyNow: () => noPurchase,
  },
})

declare module '@/core/store/state' {
  interface AppState {
    buyNow: Purchase
  }
}

export const buyNowReducer = buyNow.reducer
export const { startPurchase, changePurchase, selectMethod, clearShippingAddressDetails, clearPromocode, clearBuyNow } =
  buyNow.actions

/** For the drafts of the ways of delivery, which empty themselves: `builder.addMatcher(dropsDelivery, () => empty)`. */
export const dropsDelivery = isAnyOf(startPurchase, selectMethod, clearBuyNow)

/** Tells the draft of a home delivery what it costs for this purchase. */
export const homeDeliveryPriced = createAction<string>('buyNow/homeDeliveryPriced')
