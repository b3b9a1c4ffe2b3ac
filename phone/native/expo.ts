/** What Expo's native side installs: its classes, and its modules with just the functions that they have on this system. */
import {
  EventEmitter,
  NativeModule,
  SharedObject,
  SharedRef,
} from '../../node_modules/expo-modules-core/src/polyfill/CoreModule'
import { expoModules } from './expoModules'

declare const NATIVE_PARTS: Record<
  string,
  { functions: string[]; classes: string[]; props: string[]; events: string[] }
>

const made: Record<string, object | null> = {}

type Call = (...given: unknown[]) => unknown

/** What fails names itself first, and then why. */
const named =
  (name: string, call: Call): Call =>
  (...given) => {
    const answer = call(...given)
    if (!(answer instanceof Promise)) return answer
    return answer.catch(({ message, code }) => {
      const words = `Call to function '${name}' has been rejected.\n→ Caused by: ${message}`
      throw Object.assign(new Error(words), { code })
    })
  }

function make(name: string) {
  const parts = NATIVE_PARTS[name]
  if (!parts) return null
  const module = new NativeModule()
  module.__expo_module_name__ = name
  module.ViewPrototypes = {}
  for (const one of parts.functions)
    module[one] = () => {
      throw new Error(`The phone's stand-in lacks ${name}.${one}.`)
    }
  for (const one of parts.classes) module[one] = class extends SharedObject<Record<never, never>> {}
  for (const [key, value] of Object.entries(expoModules[name] ?? {})) {
    if (parts.functions.includes(key)) module[key] = named(`${name}.${key}`, value as Call)
    else if (typeof value !== 'function' || parts.classes.includes(key)) module[key] = value
  }
  return module
}

export const expo = {
  EventEmitter,
  NativeModule,
  SharedObject,
  SharedRef,
  modules: new Proxy(made, {
    get: (_, name) => (typeof name === 'string' ? (made[name] ??= make(name)) : undefined),
    has: (_, name) => String(name) in NATIVE_PARTS,
  }),
  uuidv4: () => crypto.randomUUID(),
  getViewConfig(name: string) {
    const { props, events } = NATIVE_PARTS[name]!
    return {
      validAttributes: Object.fromEntries([...props, ...events].map((one) => [one, true])),
      directEventTypes: Object.fromEntries(events.map((one) => [one, { registrationName: one }])),
    }
  },
}
