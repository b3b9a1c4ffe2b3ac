import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { rowsOf } from '@/core/api/answer'
import { OfferApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { keepAnswer } from '@/core/store/keepAnswer'
import type { AppState } from '@/core/store/state'
import { OFFER_STATUS_NAME } from './rules/offerStatus'
import { offerFilter, type OfferFilter, type OfferRow } from './types'

interface OfferListState {
  /** The list that the tab shows. */
  filter: OfferFilter
  /** The offers that the user has made, for the pages of those products. */
  made: OfferRow[]
}

const getOwnOffers = post(OfferApi.OFFER_LIST, { background: true, read: rowsOf })

const offerList = createSlice({
  name: 'offerList',
  initialState: { filter: offerFilter.selling, made: [] } as OfferListState,
  reducers: {
    setOfferFilter: (state, { payload }: PayloadAction<OfferFilter>) => void (state.filter = payload),
    arrived: (state, { payload }: PayloadAction<OfferRow[] | null>) => void (state.made = payload ?? []),
  },
})

declare module '@/core/store/state' {
  interface AppState {
    offerList: OfferListState
  }
}

export const offerListReducer = offerList.reducer
export const { setOfferFilter } = offerList.actions

export const loadOwnOffers = keepAnswer(() => getOwnOffers({ filter: offerFilter.buying }), offerList.actions.arrived)

/** The id of the user's offer on a product that still waits for its answer. */
export const pendingOfferOn = (state: AppState, productId: string) =>
  state.offerList.made.findLast(
    ({ product_id, offer_status }) => product_id === productId && offer_status === OFFER_STATUS_NAME.PENDING,
  )?.offer_id
