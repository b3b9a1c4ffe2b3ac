import type { Feature } from '@/navigation/routes'
import { locationReducer } from './location/locationListSlice'
import type { AfterLogin } from './logIn'

/** Who opens the shopping location, which decides what a saved place is for and what follows. */
interface LocationParams {
  isFromHome?: boolean
  /** Asked after a login: what people logged in for waits below. */
  isFromLogin?: boolean
  isFromPostForm?: boolean
  /** Chooses the place of a listing, whose zip code comes along. */
  isFromEdit?: boolean
  zipCode?: string
  sellProduct?: boolean
  fromD2D?: boolean
}

declare module '@/navigation/routes' {
  interface RouteParams {
    loginScreen: AfterLogin | undefined
    userLoginScreen: AfterLogin | undefined
    signupScreen: AfterLogin | undefined
    SecureAccScreen: AfterLogin | undefined
    otpScreen: AfterLogin | undefined
    SetLocationScreen: AfterLogin | undefined
    forgetPassword: undefined
    /** Without a `user_id` the code has yet to be asked for. */
    forgetPasswordOTP: { email: string; user_id?: string }
    resetpassword: undefined
    changePassword: undefined
    EditEmailOTP: { email: string; name: string; isCodeSent?: boolean }
    getCurrentLocation: LocationParams | undefined
  }
}

export const accounts: Feature = {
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
}
