import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { isSame } from '@/core/isSame'
import type { AppState } from '@/core/store/state'
import type { BookingDraft } from './types'

const empty: BookingDraft = {
  ODDPickupZipcode: '',
  ODDPickupZipcodeVerified: null,
  ODDPickupAddress: '',
  ODDPickupAddressPlaceId: '',
  ODDPickupAppartment: '',
  ODDPickupDescribe: '',
  ODDPickupSelectedOptions: [],
  ODDmobile: '',
  ODDDropoffZipcode: '',
  ODDDropoffZipcodeVerified: null,
  ODDDropoffStateId: '',
  ODDDropoffTax: '',
  ODDDropoffAddress: '',
  ODDDropoffAddressPlaceId: '',
  ODDAppartment: '',
  ODDDropoffDescribe: '',
  ODDDropoffSelectedOptions: [],
  ODDDropoffHelperOption: null,
  items: [],
  ODDDeliveryDate: null,
  ODDDeliveryTime: null,
  ODDCharges: null,
}

const onDemandDelivery = createSlice({
  name: 'onDemandDelivery',
  initialState: empty,
  reducers: {
    changeODD: (state, { payload }: PayloadAction<Partial<BookingDraft>>) => ({ ...state, ...payload }),
    clearODD: () => empty,
  },
})

declare module '@/core/store/state' {
  interface AppState {
    onDemandDelivery: BookingDraft
  }
}

export const hasBooking = (state: AppState) => !isSame(state.onDemandDelivery, empty)

export const onDemandDeliveryReducer = onDemandDelivery.reducer
export const { changeODD, clearODD } = onDemandDelivery.actions
