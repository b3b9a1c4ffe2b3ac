import { stripeKey } from '@/core/config'
import { httpProvider } from './httpProvider'
import { stripeProvider } from './stripeProvider'

/** Without a key the local back-end plays the provider, and the phone library can't be pointed at that. */
export const paymentProvider = stripeKey ? stripeProvider : httpProvider
