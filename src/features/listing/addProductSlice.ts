import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { draftHook } from '@/core/store/draftHook'
import { asStart } from '@/core/store/drafts'
import type { AppState } from '@/core/store/state'
import { clearD2DListing, setListingPlace } from '@/features/accounts/listingPlace'
import { noSchedule } from '@/toolkit/rules/schedule'
import type { ListingDraft, PickUp, ShipFrom } from './types'

/** `changeDraft(noShipFrom)` forgets the address and the parcel's size, and keeps its weight. */
export const noShipFrom: ShipFrom = {
  name: '',
  addressLine1: '',
  addressLine2: '',
  city: '',
  state: '',
  zipcode: '',
  isZipcodeVerified: false,
  isShippingAddressVerified: false,
  parcel_id: '',
}

export const noPickUp: PickUp = {
  D2DAddress: '',
  D2DAddressPlaceId: '',
  D2DAppartment: '',
  D2DDescribe: '',
  D2DPreferredTiming: '1',
  D2DSelectedOptions: null,
}

export const emptyDraft: ListingDraft = {
  edit_product_data: null,
  lastSent: null,
  category: null,
  subCategory: null,
  childCategory: null,
  productTitle: '',
  uploadImage: [],
  mediaBefore: [],
  productCondition: '',
  productConditionName: '',
  productDescribe: '',
  product_tags: [],
  productAttributes: [],
  productPrice: '',
  productQuantity: '1',
  variants: [],
  productLocation: null,
  productShippingSwitch: false,
  shipping_free: false,
  productShippingDetails: null,
  shipping_weight: '',
  shipping_weight_type: 'lb',
  ...noShipFrom,
  productDropoffSwitch: false,
  selectedDropOffCustomData: [],
  productVicinoraD2DSwitch: false,
  ...noPickUp,
  productMinimumAmountOfferSwitch: false,
  productMinimumAmountOffer: '',
  schedule: noSchedule,
  commission: null,
}

const addProduct = createSlice({
  name: 'addProduct',
  initialState: emptyDraft,
  reducers: {
    changeDraft(draft, { payload }: PayloadAction<Partial<ListingDraft>>) {
      const { variants, productMinimumAmountOffer: minimum } = draft
      Object.assign(draft, payload)
      // The least offer is a percentage with variants, and an amount without them: neither is ever taken for the other.
      const isOtherUnit = !variants.length !== !draft.variants.length
      if (isOtherUnit && draft.productMinimumAmountOffer === minimum) draft.productMinimumAmountOffer = ''
    },
  },
  extraReducers: (builder) =>
    builder
      .addCase(setListingPlace, (draft, { payload }) => {
        draft.productLocation = { ...payload, lat: null, long: null }
      })
      .addCase(clearD2DListing, (draft) => void Object.assign(draft, noPickUp)),
})

declare module '@/core/store/state' {
  interface AppState {
    addProduct: ListingDraft
  }
}

export const addProductReducer = addProduct.reducer
export const { changeDraft } = addProduct.actions
/** For what no seller has entered. */
export const fillDraft = (changes: Partial<ListingDraft>) => asStart(changeDraft(changes))

export const isEditing = ({ addProduct }: AppState) => addProduct.edit_product_data !== null
export const useDraft = draftHook((state) => state.addProduct, changeDraft)
