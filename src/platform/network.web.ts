export const network = {
  isLostWhileAway: false,

  isOnline: async () => globalThis.navigator?.onLine !== false,

  onOnline(listener: () => void): () => void {
    globalThis.addEventListener?.('online', listener)
    return () => globalThis.removeEventListener?.('online', listener)
  },
}
