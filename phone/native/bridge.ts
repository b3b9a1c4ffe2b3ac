type Callable = Record<string, (...given: unknown[]) => unknown>

/** JavaScript's modules that the native side may call. */
const callable = new Map<string, () => Callable>()

export const registerCallable = (name: string, give: () => Callable) => void callable.set(name, give)

/** Tells JavaScript of something that has happened on the phone. */
export const tell = (event: string, ...details: unknown[]) =>
  callable.get('RCTDeviceEventEmitter')?.().emit!(event, ...details)
