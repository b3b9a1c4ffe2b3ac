import { httpProvider } from './httpProvider'

export const paymentProvider = httpProvider
