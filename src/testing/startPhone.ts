import { EventEmitter } from 'node:events'
import { existsSync } from 'node:fs'
import { createRequire } from 'node:module'
import { basename, dirname, join, resolve } from 'node:path'
import { compileFunction } from 'node:vm'

const src = join(import.meta.dirname, '..')
const require = createRequire(import.meta.url)
const installed = (name: string, file = '') => join(dirname(require.resolve(`${name}/package.json`)), file)
/** For the packages that React Native brings along. */
const requireOfPhone = createRequire(installed('react-native', 'index.js'))

const compile = (file: string): string =>
  requireOfPhone('@babel/core').transformFileSync(file, {
    presets: ['@react-native/babel-preset'],
    configFile: false,
    babelrc: false,
  }).code

/** What JavaScript hands to Android's networking. */
export interface NativeRequest {
  id: number
  method: string
  url: string
  formData?: { fieldName: string; string?: string; uri?: string; headers: [string, string][] }[]
  isAborted?: boolean
}

/**
 * Runs the app's files as an Android phone would: their phone twins, with React Native's own `XMLHttpRequest`, `FormData`
 * and `AbortController` as Expo leaves them. Only the native side is a stand-in, which the test plays.
 */
export function startPhone() {
  const requests: NativeRequest[] = []
  const native = new EventEmitter()

  /** The default exports of the modules that need a real phone, by file or package name. */
  const standIns: Record<string, unknown> = {
    NativeNetworkingAndroid: {
      sendRequest: (method: string, url: string, id: number, _: unknown, { formData }: NativeRequest) =>
        requests.push({ id, method, url, formData }),
      abortRequest: (id: number) => Object.assign(requests.find((one) => one.id === id) ?? {}, { isAborted: true }),
    },
    NativeEventEmitter: class {
      addListener(event: string, listener: () => void) {
        native.on(event, listener)
        return { remove: () => native.off(event, listener) }
      }
    },
    Platform: { OS: 'android' },
    Blob: class {},
    BlobManager: { isAvailable: false },
    GlobalPerformanceLogger: { startTimespan() {}, stopTimespan() {} },
    netinfo: { fetch: async () => ({ isConnected: true }) },
  }

  const globals: Record<string, unknown> = { __DEV__: false, fetch: undefined }
  const modules = new Map<string, object>()

  function load<Module>(name: string, from = src): Module {
    if (basename(name) in standIns) return { __esModule: true, default: standIns[basename(name)] } as Module
    if (!/^(@\/|\.|\/)/.test(name)) return requireOfPhone(name)
    const base = name.startsWith('@/') ? join(src, name.slice(2)) : resolve(from, name)
    const file = ['.android.js', '.js', '.ts'].map((ending) => base + ending).find(existsSync) ?? base
    if (!modules.has(file)) {
      const scope = { ...globals, exports: {}, require: (next: string) => load(next, dirname(file)) }
      modules.set(file, scope.exports)
      compileFunction(compile(file), Object.keys(scope), { filename: file })(...Object.values(scope))
    }
    return modules.get(file) as Module
  }

  const ofNetwork = (name: string) => load<{ default: unknown }>(installed('react-native', `Libraries/Network/${name}`))
  const expo = load<{ installFormDataPatch: (form: unknown) => unknown }>(installed('expo', 'src/winter/FormData'))
  const PhoneAbortController: typeof AbortController = requireOfPhone('abort-controller').AbortController
  globals.FormData = expo.installFormDataPatch(ofNetwork('FormData').default)
  globals.XMLHttpRequest = ofNetwork('XMLHttpRequest').default
  globals.AbortController = PhoneAbortController

  return {
    /** Imports a file of the app, as "@/core/api/post". It shares nothing with the test's own imports. */
    load,
    AbortController: PhoneAbortController,
    requests,
    /** Reports an event of the native networking, such as "didSendNetworkData". */
    report: (event: string, ...details: unknown[]) => native.emit(event, details),
  }
}
