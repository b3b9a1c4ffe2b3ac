/**
 * Registered with Apple and the payment provider. It is plain JavaScript for `app.config.ts`, which writes it into the
 * phone app's entitlements and can import no TypeScript.
 */
export const appleMerchantId = process.env.EXPO_PUBLIC_APPLE_MERCHANT_ID ?? 'merchant.com.vicinora.app'
