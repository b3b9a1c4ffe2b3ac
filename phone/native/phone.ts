export type Permission = 'camera' | 'photos' | 'location' | 'notifications'

/** What a flow decides where the page has no way of its own, as `window.phone`. */
export const phone = {
  /** The link that starts the app. */
  startLink: location.pathname === '/' ? null : `https://www.vicinora.example${location.pathname}${location.search}`,
  /** What people don't agree to when the phone asks. */
  refused: new Set<Permission>(),
  /** Whether an iPhone shows the app a few chosen photos only. */
  hasFewPhotos: false,
  /** Chooses in an iPhone's menus. By itself, it takes the first way that leads on. */
  choose: (options: string[], cancel: number) => options.findIndex((_, place) => place !== cancel),
}
Object.assign(globalThis, { phone })

/** Tells this phone from others. */
export const deviceId = (localStorage.device ??= crypto.randomUUID()) as string
