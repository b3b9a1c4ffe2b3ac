interface EventEmitter {
  emit(event: string, detail: object): void
}

type Callable = Record<string, (...given: unknown[]) => unknown>

/** JavaScript's modules that the native side may call. */
const callable = new Map<string, () => Callable>()

export const registerCallable = (name: string, give: () => Callable) => void callable.set(name, give)

/** Tells JavaScript of something that has happened on the phone. */
export const tell = (event: string, ...details: unknown[]) =>
  callable.get('RCTDeviceEventEmitter')?.().emit!(event, ...details)

/** The same for those who listen to an Expo module. */
export const tellExpo = (module: string, event: string, detail: object) =>
  (globalThis as unknown as { expo: { modules: Record<string, EventEmitter> } }).expo.modules[module]!.emit(
    event,
    detail,
  )
