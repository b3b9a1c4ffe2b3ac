import * as Notifications from 'expo-notifications'
import { Platform } from 'react-native'

/** A push message, as it reaches the app. */
export interface PushMessage {
  /** Names it in the phone's notification centre. */
  id?: string
  title?: string | null
  body?: string | null
  /** What it is about. */
  data: Record<string, unknown>
}

/** Told of a message while the app is open; answers whether people are to see it. */
type Arrival = (message: PushMessage) => boolean

function messageOf({ request }: Notifications.Notification): PushMessage {
  const { identifier, content, trigger } = request
  // An iPhone gives what another service than Expo's has sent only as it came.
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined
  return { id: identifier, title: content.title, body: content.body, data: payload ?? content.data ?? {} }
}

const channel = 'default'

/** The phone's push service: Firebase Cloud Messaging on Android, Apple's on iPhones. */
export const push = {
  /** The address of this phone for pushes. Null when people don't want any, or the phone has no push service. */
  async getToken(): Promise<string | null> {
    try {
      // Android asks people only once there is a channel.
      if (Platform.OS === 'android') {
        await Notifications.setNotificationChannelAsync(channel, {
          name: channel,
          importance: Notifications.AndroidImportance.DEFAULT,
        })
      }
      const { granted, ios } = await Notifications.requestPermissionsAsync()
      const isProvisional = ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL
      if (!granted && !isProvisional) return null
      const { data } = await Notifications.getDevicePushTokenAsync()
      return String(data) || null
    } catch {
      return null
    }
  },

  onNewToken(listener: (token: string) => void): () => void {
    const subscription = Notifications.addPushTokenListener(({ data }) => listener(String(data)))
    return () => subscription.remove()
  },

  /** The app draws its own banner; the phone keeps the message in its notification centre. */
  onArrival(listener: Arrival): () => void {
    Notifications.setNotificationHandler({
      handleNotification: async (notification) => {
        const isWanted = listener(messageOf(notification))
        return {
          shouldShowBanner: false,
          shouldShowList: isWanted,
          shouldPlaySound: isWanted && Platform.OS === 'ios',
          shouldSetBadge: false,
        }
      },
    })
    return () => Notifications.setNotificationHandler(null)
  },

  /** Hears each tap on a message once, also the one that started the app. */
  onTap(listener: (message: PushMessage) => void): () => void {
    const handle = ({ notification }: Notifications.NotificationResponse) => {
      Notifications.clearLastNotificationResponse()
      listener(messageOf(notification))
    }
    const first = Notifications.getLastNotificationResponse()
    if (first) handle(first)
    const subscription = Notifications.addNotificationResponseReceivedListener(handle)
    return () => subscription.remove()
  },

  /** Takes a message out of the notification centre. */
  async dismiss({ id }: PushMessage) {
    if (id) await Notifications.dismissNotificationAsync(id)
  },

  clearBadge: () => Notifications.setBadgeCountAsync(0),
}
