import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { LocationRecord, UserRecord } from '../types'
import { endSession, pauseSession, sessionEnded } from './session'

export interface UserState {
  userData: UserRecord | null
  /** Whose login the server has ended. What is open is still theirs: see `ownerOf`. */
  paused: UserRecord | null
  fcmToken: string | null
  /** The place that was chosen on this device. `shoppingZip` reads it. */
  userCurrentLocation: LocationRecord | null
  /** The phone's rough position, derived from its network. Used until a place is chosen. */
  approxLatitude: number | null
  approxLongitude: number | null
  ip_address: string | null
  /** This device has been registered with the server as one without an account. */
  unregisteredCalled: boolean
  isOnboarding: boolean
}

const initialState: UserState = {
  userData: null,
  paused: null,
  fcmToken: null,
  userCurrentLocation: null,
  approxLatitude: null,
  approxLongitude: null,
  ip_address: null,
  unregisteredCalled: false,
  isOnboarding: false,
}

const user = createSlice({
  name: 'user',
  initialState,
  reducers: {
    updateUserData: (state, { payload }: PayloadAction<UserRecord>) => {
      state.userData = payload
      state.paused = null
    },
    /** What a write has changed in the record of whoever is logged in. */
    changeUser(state, { payload }: PayloadAction<Partial<UserRecord>>) {
      if (state.userData) Object.assign(state.userData, payload)
    },
    setFcmToken: (state, { payload }: PayloadAction<string | null>) => void (state.fcmToken = payload),
    setUserCurrentLocation: (state, { payload }: PayloadAction<LocationRecord>) =>
      void (state.userCurrentLocation = payload),
    setApproxPosition: (state, { payload }: PayloadAction<{ latitude: number; longitude: number }>) => {
      state.approxLatitude = payload.latitude
      state.approxLongitude = payload.longitude
    },
    setUserIp: (state, { payload }: PayloadAction<string>) => void (state.ip_address = payload),
    setUnregisteredUserCalled: (state) => void (state.unregisteredCalled = true),
    updateIsOnboardingProcess: (state, { payload }: PayloadAction<boolean>) => void (state.isOnboarding = payload),
  },
  extraReducers: (builder) => {
    builder.addCase(endSession, (state) => {
      state.userData = null
      state.paused = null
    })
    builder.addCase(pauseSession, (state) => {
      if (state.userData) state.paused = { ...state.userData, access_token: '' }
      state.userData = null
    })
    // The server may still take the device for that person's.
    builder.addCase(sessionEnded, (state) => void (state.unregisteredCalled = false))
  },
})

declare module '../store/state' {
  interface AppState {
    user: UserState
  }
}

export const userReducer = user.reducer
export const {
  updateUserData,
  changeUser,
  setFcmToken,
  setUserCurrentLocation,
  setApproxPosition,
  setUserIp,
  setUnregisteredUserCalled,
  updateIsOnboardingProcess,
} = user.actions
