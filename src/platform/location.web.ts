import type { Coordinates, LocationVerdict } from './location'

const options = { timeout: 20_000, maximumAge: 60_000 }

const permission = async () => (await navigator.permissions.query({ name: 'geolocation' })).state

export const location = {
  isAllowed: async (): Promise<boolean> => (await permission()) !== 'denied',

  /** Browsers ask for permission when the position is first requested. */
  async request(): Promise<LocationVerdict> {
    const state = await permission()
    if (state !== 'prompt') return state === 'granted' ? 'granted' : 'blocked'
    return new Promise((resolve) => {
      const onError = ({ code, PERMISSION_DENIED }: GeolocationPositionError) =>
        resolve(code === PERMISSION_DENIED ? 'blocked' : 'granted')
      navigator.geolocation.getCurrentPosition(() => resolve('granted'), onError, options)
    })
  },

  find: (accuracy: 'exact' | 'rough'): Promise<Coordinates> =>
    new Promise((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
        ({ message }) => reject(new Error(message)),
        { ...options, enableHighAccuracy: accuracy === 'exact' },
      )
    }),
}
