/** Pushes, which the back-end brings over its own event stream in place of Google and Apple. */
import { tellExpo } from '../bridge'
import { deviceId } from '../phone'
import { isIos } from '../system'
import { permissionFor } from './permissions'

interface Push {
  title?: string
  body?: string
  data: Record<string, string>
}

/** As the library hands it over. On iOS, what a push brings that Expo hasn't sent is only found in the trigger. */
function notificationOf({ title, body, data }: Push) {
  const content = { title, body, data: isIos ? null : data }
  const trigger = { type: 'push', ...(isIos && { payload: { aps: { alert: { title, body } }, ...data } }) }
  return { date: Date.now(), request: { identifier: crypto.randomUUID(), content, trigger } }
}

/** How long the app has to say whether a push is shown. */
const patience = 3000
const waiting = new Map<string, ReturnType<typeof setTimeout>>()

const tellHandler = (event: string, detail: object) => tellExpo('ExpoNotificationsHandlerModule', event, detail)

function receive(push: Push) {
  // One without words is for the app's background work.
  if (!push.title && !push.body) return
  const notification = notificationOf(push)
  const { identifier: id } = notification.request
  const giveUp = () => {
    waiting.delete(id)
    tellHandler('onHandleNotificationTimeout', { id, notification })
  }
  waiting.set(id, setTimeout(giveUp, patience))
  tellHandler('onHandleNotification', { id, notification })
}

let stream: EventSource | undefined

/** The phone's token. Whoever has it can reach the phone. */
async function register() {
  stream ??= new EventSource(`/push/stream?token=${deviceId}`)
  stream.onmessage = ({ data }) => receive(JSON.parse(data))
  return deviceId
}

/** The tap that starts the app is written into the page's address: `/?push=…`. */
function takeStartingTap() {
  const address = new URL(location.href)
  const text = address.searchParams.get('push')
  if (!text) return null
  address.searchParams.delete('push')
  history.replaceState(null, '', address)
  return {
    actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
    notification: notificationOf(JSON.parse(text)),
  }
}

let lastTap = takeStartingTap()

const permission = permissionFor('notifications')

export const expoModules = {
  NotificationsServerRegistrationModule: {
    getRegistrationInfoAsync: async () => null,
    setRegistrationInfoAsync: async () => null,
  },
  ExpoNotificationPermissionsModule: {
    getPermissionsAsync: permission.get,
    requestPermissionsAsync: permission.request,
  },
  ExpoNotificationChannelManager: { setNotificationChannelAsync: async () => null },
  ExpoPushTokenManager: {
    async getDevicePushTokenAsync() {
      if (isIos) return 'for Firebase alone'
      const devicePushToken = await register()
      // Whoever listens for new ones hears of it, too.
      setTimeout(() => tellExpo('ExpoPushTokenManager', 'onDevicePushToken', { devicePushToken }))
      return devicePushToken
    },
  },
  ExpoNotificationsHandlerModule: {
    async handleNotificationAsync(id: string) {
      if (!waiting.has(id)) throw new Error(`Failed to handle notification ${id}, it has already been handled`)
      clearTimeout(waiting.get(id))
      waiting.delete(id)
    },
  },
  ExpoNotificationsEmitter: {
    getLastNotificationResponse: () => lastTap,
    clearLastNotificationResponse: () => void (lastTap = null),
  },
  ExpoNotificationPresenter: {
    dismissNotificationAsync: async () => {},
    dismissAllNotificationsAsync: async () => {},
  },
  ExpoBadgeModule: { setBadgeCountAsync: async () => true },
}

const app = { appConfig: { name: '[DEFAULT]' }, options: { appId: 'phone', messagingSenderId: 'phone' } }

/** Firebase, which an iPhone's app needs for a token that the server can use. */
export const reactModules = isIos && {
  NativeRNFBTurboApp: {
    getConstants: () => ({ NATIVE_FIREBASE_APPS: [app], FIREBASE_RAW_JSON: '{}' }),
    eventsNotifyReady() {},
    eventsAddListener() {},
    eventsRemoveListener() {},
  },
  NativeRNFBTurboMessaging: { getToken: register },
}
