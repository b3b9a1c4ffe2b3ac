import { createReducer, createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { isSame } from '@/core/isSame'
import type { AppState } from '@/core/store/state'
import type { PaymentMeans } from '@/features/payments/types'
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
  ODDSelectedCardDetails: null,
}

const onDemandDelivery = createSlice({
  name: 'onDemandDelivery',
  initialState: empty,
  reducers: {
    changeODD: (state, { payload }: PayloadAction<Partial<BookingDraft>>) => ({ ...state, ...payload }),
    /** `bookingMeans` has it while the booking is open. A saved card stays on the device, and nothing else does. */
    chooseMeans(state, { payload: means }: PayloadAction<PaymentMeans | undefined>) {
      state.ODDSelectedCardDetails = means?.kind === 'saved' ? means.card : null
    },
    clearODD: () => empty,
  },
})

declare module '@/core/store/state' {
  interface AppState {
    onDemandDelivery: BookingDraft
    bookingMeans: PaymentMeans | null
  }
}

export const hasBooking = (state: AppState) => !isSame(state.onDemandDelivery, empty)

export const onDemandDeliveryReducer = onDemandDelivery.reducer
export const { changeODD, chooseMeans, clearODD } = onDemandDelivery.actions

export const bookingMeansReducer = createReducer<PaymentMeans | null>(null, (builder) =>
  builder.addCase(chooseMeans, (_, { payload }) => payload ?? null),
)
