import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { rowsAfter } from '@/core/api/answer'
import { apiCall } from '@/core/api/apiCall'
import { OfferApi } from '@/core/api/endpoints'
import type { AppState } from '@/core/store/state'
import { OFFER_STATUS_NAME } from './rules/offerStatus'
import { offerFilter, type OfferFilter, type OfferRow } from './types'

interface OfferListState {
  /** The list that the tab shows. */
  filter: OfferFilter
  lists: Record<OfferFilter, OfferRow[]>
}

const initialState: OfferListState = { filter: offerFilter.selling, lists: { 1: [], 2: [] } }

/** One label for each list: a request for one doesn't overtake a request for the other. */
const listCall = (filter: OfferFilter, background = false) =>
  apiCall(`FETCH_OFFER_LIST_${filter}`, OfferApi.OFFER_LIST, { background })

export const fetchOfferList = (filter: OfferFilter, { background = false } = {}) =>
  listCall(filter, background)({ filter })

const offerList = createSlice({
  name: 'offerList',
  initialState,
  reducers: {
    setOfferFilter(state, { payload }: PayloadAction<OfferFilter>) {
      state.filter = payload
    },
  },
  extraReducers: (builder) => {
    for (const filter of Object.values(offerFilter)) {
      builder.addCase(listCall(filter).success, ({ lists }, { payload: { res } }) => {
        lists[filter] = rowsAfter(res, lists[filter])
      })
    }
  },
})

declare module '@/core/store/state' {
  interface AppState {
    offerList: OfferListState
  }
}

export const offerListReducer = offerList.reducer
export const { setOfferFilter } = offerList.actions

/** The id of the user's offer on a product that still waits for its answer. */
export const pendingOfferOn = (state: AppState, productId: string) =>
  state.offerList.lists[offerFilter.buying].findLast(
    ({ product_id, offer_status }) => product_id === productId && offer_status === OFFER_STATUS_NAME.PENDING,
  )?.offer_id
