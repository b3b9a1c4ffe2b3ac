/** In the browser: what the page may keep. Undefined where people let no site store anything, and outside of browsers. */
export const pageStorage = (() => {
  try {
    return globalThis.localStorage as Storage | undefined
  } catch {
    return undefined
  }
})()
