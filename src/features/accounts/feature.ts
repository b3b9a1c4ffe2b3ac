import { later, type Feature, type ParamsOf } from '@/navigation/routes'

const routes = later(
  'Your account',
  'loginScreen',
  'userLoginScreen',
  'forgetPassword',
  'changePassword',
  'signupScreen',
  'otpScreen',
  'forgetPasswordOTP',
  'SecureAccScreen',
  'resetpassword',
  'SetLocationScreen',
  'EditEmailOTP',
  'getCurrentLocation',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const accounts: Feature = { routes }
