/** Build settings come from the environment; Expo writes those that begin with EXPO_PUBLIC_ into the bundle. */

/** The compiled-in flags that choose the server environment and which features exist. */
export const configVicinora = {
  serverTest: process.env.EXPO_PUBLIC_SERVER_TEST === '1',
  vicinora_d2d_available: true,
  shippo_available: true,
  phase_in_api: true,
  chat_updated: true,
  event_and_deals: true,
  feed: true,
  phase: '3.0',
  shippo_country: 'US',
  android_link: process.env.EXPO_PUBLIC_ANDROID_LINK ?? 'https://www.vicinora.example/downloadapp',
  appstore_link: process.env.EXPO_PUBLIC_APPSTORE_LINK ?? 'https://www.vicinora.example/downloadapp',
}

/** Public keys of outside services. Secret keys stay on the server. */
export const keys = {
  googleAPI: process.env.EXPO_PUBLIC_GOOGLE_API_KEY ?? '',
  stripe_published_key: process.env.EXPO_PUBLIC_STRIPE_KEY ?? '',
  stripe_test_key: process.env.EXPO_PUBLIC_STRIPE_TEST_KEY ?? '',
}

export const stripeKey = configVicinora.serverTest ? keys.stripe_test_key : keys.stripe_published_key

export class APIConstants {
  static readonly timeout = 90_000
}

/**
 * Where the outside services answer. Without a setting all of them are paths of the address that serves the app:
 * the local back-end answers there in the browser. Phones need the full addresses.
 */
const home = process.env.EXPO_PUBLIC_SERVER ?? ''

export const services = {
  /** Base addresses of the marketplace server, one for each environment. */
  vicinora_main_url: process.env.EXPO_PUBLIC_MAIN_URL ?? `${home}/master/panel`,
  vicinora_main_url_test_for_phase:
    process.env.EXPO_PUBLIC_STAGING_URL ?? `${home}/Vicinora_marketplace_1/demovicinora`,
  vicinora_main_url_test: process.env.EXPO_PUBLIC_TEST_URL ?? `${home}/admin`,
  maps: process.env.EXPO_PUBLIC_MAPS_URL ?? home,
  geolocation: process.env.EXPO_PUBLIC_GEOLOCATION_URL ?? home,
  ipLookup: process.env.EXPO_PUBLIC_IP_URL ?? `${home}/ip`,
  payments: process.env.EXPO_PUBLIC_PAYMENTS_URL ?? `${home}/payments`,
  /** The chat's database; without a setting it answers where the marketplace does. */
  chat: process.env.EXPO_PUBLIC_CHAT_URL ?? home,
  /** The event stream that brings pushes to a browser. */
  pushStream: `${home}/push/stream`,
  /** The page that shows what the local back-end sent; only development asks it. */
  console: `${home}/console`,
  /** Folder of pictures and videos that records name without an address. */
  uploads: process.env.EXPO_PUBLIC_UPLOADS_URL ?? `${home}/uploads/`,
  /** The web site whose links open the app. */
  webSite: process.env.EXPO_PUBLIC_WEB_SITE ?? 'vicinora.example',
}
