// Expo replaces `process.env.EXPO_PUBLIC_…` with its value at build time.

/** Selects the server environment and the features of this build. */
export const configVicinora = {
  serverTest: process.env.EXPO_PUBLIC_SERVER_TEST === '1',
  vicinora_d2d_available: true,
  phase_in_api: true,
  chat_updated: true,
  event_and_deals: true,
  feed: true,
  phase: '3.0',
  shippo_country: 'US',
  android_link: process.env.EXPO_PUBLIC_ANDROID_LINK ?? 'https://www.vicinora.example/downloadapp',
  appstore_link: process.env.EXPO_PUBLIC_APPSTORE_LINK ?? 'https://www.vicinora.example/downloadapp',
  supportEmailAddress: process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'support@vicinora.example',
}

/** Public keys of external services. Secret keys belong on the server only. */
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
 * The server that provides all services below that have no setting of their own. Empty in the browser, where this is the
 * server that the app came from. Phones need a full address.
 */
const home = process.env.EXPO_PUBLIC_SERVER ?? ''

export const services = {
  /** The marketplace server, one address per environment. */
  vicinora_main_url: process.env.EXPO_PUBLIC_MAIN_URL ?? `${home}/master/panel`,
  vicinora_main_url_test_for_phase:
    process.env.EXPO_PUBLIC_STAGING_URL ?? `${home}/Vicinora_marketplace_1/demovicinora`,
  vicinora_main_url_test: process.env.EXPO_PUBLIC_TEST_URL ?? `${home}/admin`,
  maps: process.env.EXPO_PUBLIC_MAPS_URL ?? home,
  geolocation: process.env.EXPO_PUBLIC_GEOLOCATION_URL ?? home,
  ipLookup: process.env.EXPO_PUBLIC_IP_URL ?? `${home}/ip`,
  payments: process.env.EXPO_PUBLIC_PAYMENTS_URL ?? `${home}/payments`,
  /** The chat database, one address per environment. */
  chat: process.env.EXPO_PUBLIC_CHAT_URL ?? home,
  chat_test_for_phase: process.env.EXPO_PUBLIC_CHAT_STAGING_URL ?? home,
  chat_test: process.env.EXPO_PUBLIC_CHAT_TEST_URL ?? home,
  /** Delivers push messages to browsers as server-sent events. */
  pushStream: `${home}/push/stream`,
  /** The local back-end's demo users. Used during development only. */
  demoLogins: `${home}/demo-logins`,
  /** The folder of what records name by its file alone: on an existing server, the profile pictures of reviewers. */
  uploads: process.env.EXPO_PUBLIC_UPLOADS_URL ?? `${home}/uploads/`,
  /** Links to this host open the app. */
  webSite: process.env.EXPO_PUBLIC_WEB_SITE ?? 'vicinora.example',
}

/** Where this build finds the marketplace server. */
export function baseAddress() {
  if (!configVicinora.serverTest) return services.vicinora_main_url
  return configVicinora.phase_in_api ? services.vicinora_main_url_test_for_phase : services.vicinora_main_url_test
}
