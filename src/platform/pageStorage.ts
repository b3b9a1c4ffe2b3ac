/** In the browser: what the page may keep. Undefined where people let no site store anything, and outside of browsers. */
export const pageStorage = (() => {
  try {
    // Node has a storage, too, and complains when somebody looks at it.
    return globalThis.window?.localStorage as Storage | undefined
  } catch {
    return undefined
  }
})()
