export const network = {
  isOnline: async () => globalThis.navigator?.onLine !== false,
}
