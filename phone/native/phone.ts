import { isIos } from './system'

export type Permission = 'camera' | 'photos' | 'location' | 'notifications'

/** What a flow decides where the page has no way of its own, as `window.phone`. */
export const phone = {
  /** The link that starts the app. */
  startLink: location.pathname === '/' ? null : `https://www.vicinora.example${location.pathname}${location.search}`,
  /** What the system covers: an iPhone's notch and the line at its foot, or Android's clock and three buttons. */
  safeArea: isIos ? { top: 59, right: 0, bottom: 34, left: 0 } : { top: 24, right: 0, bottom: 48, left: 0 },
  /** How much of Android's screen another app has, below this one. The keyboard covers that first. */
  otherApp: 0,
  /** Android's version, as its libraries count: 29 is Android 10. */
  androidLevel: 35,
  /** How many times as large people want their letters. */
  fontScale: 1,
  /** What people don't agree to when the phone asks. */
  refused: new Set<Permission>(),
  /** Whether an iPhone shows the app a few chosen photos only. */
  hasFewPhotos: false,
  /** What the app has asked its screen reader to say. */
  said: [] as string[],
  /** All that it keeps, by address. */
  files: new Map<string, Blob>(),
  /** Whether what lies in the cloud can't be loaded from there. */
  isCloudAway: false,
  /** Chooses in an iPhone's menus. By itself, it takes the first way that leads on. */
  choose: (options: string[], cancel: number) => options.findIndex((_, place) => place !== cancel),
}
// A flow may have decided before the page was there.
Object.assign(globalThis, { phone: Object.assign(phone, Reflect.get(globalThis, 'phone')) })

/** Tells this phone from others. */
export const deviceId = (localStorage.device ??= crypto.randomUUID()) as string
