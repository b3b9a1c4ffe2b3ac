import { whileAway } from '../appState'
import { phone, type Permission } from '../phone'
import { isIos } from '../system'

/** How often people were asked for each. The phone remembers it. */
const asked = (name: Permission) => Number(localStorage.getItem(`asked:${name}`))

/** People agree, except where the page has a say. */
async function isAllowed(name: Permission) {
  if (phone.refused.has(name)) return false
  return name !== 'location' || (await navigator.permissions.query({ name: 'geolocation' })).state === 'granted'
}

export const hasPermission = async (name: Permission) => asked(name) > 0 && (await isAllowed(name))

/** An iPhone asks once, Android twice. After that, only the settings help. */
const canAsk = (name: Permission) => asked(name) < (isIos ? 1 : 2)

export async function askPermission(name: Permission) {
  if (await hasPermission(name)) return true
  // Android leaves the app for its question all the same, and comes back at once.
  if (!canAsk(name)) return !isIos && whileAway(async () => false)
  localStorage.setItem(`asked:${name}`, String(asked(name) + 1))
  return whileAway(() => isAllowed(name))
}

/** The two functions of an Expo module. */
export function permissionFor(name: Permission, details = () => ({})) {
  async function get() {
    const granted = await hasPermission(name)
    const status = granted ? 'granted' : asked(name) ? 'denied' : 'undetermined'
    return { status, granted, canAskAgain: granted || canAsk(name), expires: 'never', ...details() }
  }
  return { get, request: () => askPermission(name).then(get) }
}

const androidNames: Record<string, Permission> = { 'android.permission.CAMERA': 'camera' }

export const PermissionsAndroid = {
  checkPermission: (name: string) => hasPermission(androidNames[name]!),
  async requestPermission(name: string) {
    const wanted = androidNames[name]!
    return (await askPermission(wanted)) ? 'granted' : canAsk(wanted) ? 'denied' : 'never_ask_again'
  },
  shouldShowRequestPermissionRationale: async (name: string) => asked(androidNames[name]!) === 1,
}

/** Shows the reason before Android asks again. People read it and go on. */
export const DialogManagerAndroid = {
  getConstants: () => ({ buttonClicked: 'buttonClicked', buttonPositive: -1 }),
  showAlert: (_given: object, _fail: () => void, done: (action: string, button: number) => void) =>
    setTimeout(() => done('buttonClicked', -1)),
}
