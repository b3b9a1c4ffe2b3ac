import { createSlice } from '@reduxjs/toolkit'
import { rowsAfter } from '@/core/api/answer'
import { apiCall } from '@/core/api/apiCall'
import { authApi } from '@/core/api/endpoints'
import { textFields } from '@/core/api/textFields'
import type { NotificationRecord } from '../types'

export const fetchNotificationList = apiCall('NOTIFICATION_FETCH_LIST', authApi.NOTIFICATION_LIST)

const initialState = { notificationList: [] as NotificationRecord[] }

const notification = createSlice({
  name: 'notification',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder.addCase(fetchNotificationList.success, (state, { payload }) => {
      state.notificationList = rowsAfter(payload.res, state.notificationList).map((row) => textFields(row))
    })
  },
})

declare module '@/core/store/state' {
  interface AppState {
    notification: typeof initialState
  }
}

export const notificationReducer = notification.reducer
