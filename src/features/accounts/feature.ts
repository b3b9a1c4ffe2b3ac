import type { Feature } from '@/navigation/registry'
import { locationReducer } from './locationListSlice'
import type { AfterLogin } from '@/navigation/followSession'

/** Tells the location screen where it was opened from. This decides what the place is used for and what opens next. */
interface LocationParams {
  isFromHome?: boolean
  /** Opened after a login, above the screen that the user logged in for. */
  isFromLogin?: boolean
  isFromPostForm?: boolean
  /** Sets the place of a listing. */
  sellProduct?: boolean
  /** The present one of the listing or post. */
  zipCode?: string
  /** It is moved from its door-to-door delivery, which has to be entered anew. */
  fromD2D?: boolean
}

declare module '@/navigation/routes' {
  interface RouteParams {
    loginScreen: AfterLogin | undefined
    userLoginScreen: undefined
    signupScreen: undefined
    SecureAccScreen: undefined
    otpScreen: undefined
    SetLocationScreen: undefined
    forgetPassword: undefined
    /** Without a `user_id`, the screen requests a code when it opens. */
    forgetPasswordOTP: { email: string; user_id?: string }
    resetpassword: undefined
    changePassword: undefined
    EditEmailOTP: { email: string; isCodeSent?: boolean }
    getCurrentLocation: LocationParams | undefined
  }
}

export const accounts = {
  routes: {
    loginScreen: () => import('./screens/LoginHub'),
    userLoginScreen: () => import('./screens/EmailLogin'),
    signupScreen: () => import('./screens/SignUp'),
    SecureAccScreen: () => import('./screens/SecureAccount'),
    otpScreen: () => import('./screens/SignUpCode'),
    SetLocationScreen: () => import('./screens/SetLocation'),
    forgetPassword: () => import('./screens/ForgotPassword'),
    forgetPasswordOTP: () => import('./screens/RecoveryCode'),
    resetpassword: () => import('./screens/ResetPassword'),
    changePassword: () => import('./screens/ChangePassword'),
    EditEmailOTP: () => import('./screens/NewEmailCode'),
    getCurrentLocation: () => import('./location/ShoppingLocation'),
  },
  slices: { locationList: locationReducer },
  slots: {
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { accounts: () => import('./samples/ZipLookupSample') } : undefined,
  },
} satisfies Feature
