import * as Notifications from 'expo-notifications'
import { AppState, Platform } from 'react-native'
import { pushToken } from './pushToken'

/** A push message, as the app receives it. */
export interface PushMessage {
  /** Identifies the message in the phone's notification centre. */
  id?: string
  title?: string | null
  body?: string | null
  /** The payload, which names what the message is about. */
  data: Record<string, unknown>
}

/** Called for a message that arrives while the app is open. Returns whether to show it. */
type ArrivalListener = (message: PushMessage) => boolean

function messageOf({ request }: Notifications.Notification): PushMessage {
  const { identifier, content, trigger } = request
  // On iOS, the data of messages that weren't sent through Expo is only found in the trigger.
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined
  return { id: identifier, title: content.title, body: content.body, data: payload ?? content.data ?? {} }
}

const channel = 'default'

const isAllowed = ({ granted, ios }: Notifications.NotificationPermissionsStatus) =>
  granted || ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL

/** They have said no, and may still change their mind in the phone's settings. */
let isDeclined = false

/** Push messages, which the server sends through Firebase Cloud Messaging. */
export const push = {
  /** The token to which the server sends pushes. Null if the user declined or the phone has no push service. */
  async getToken(): Promise<string | null> {
    try {
      // Android doesn't ask for permission until a channel exists.
      if (Platform.OS === 'android') {
        await Notifications.setNotificationChannelAsync(channel, {
          name: channel,
          importance: Notifications.AndroidImportance.DEFAULT,
        })
      }
      isDeclined = !isAllowed(await Notifications.requestPermissionsAsync())
      return isDeclined ? null : await pushToken.get()
    } catch {
      return null
    }
  },

  /** Tells of each later token, also of the first that somebody gets who has declined, and allows them after all. */
  onNewToken(listener: (token: string) => void): () => void {
    const stop = pushToken.onChange(listener)
    const returns = AppState.addEventListener('change', async (state) => {
      // It only looks: a question would leave the app, and come back here.
      if (state !== 'active' || !isDeclined || !isAllowed(await Notifications.getPermissionsAsync())) return
      const token = await push.getToken()
      if (token) listener(token)
    })
    return () => {
      stop()
      returns.remove()
    }
  },

  /** The app shows its own banner. The phone only adds the message to its notification centre. */
  onArrival(listener: ArrivalListener): () => void {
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

  /** Reports each tap on a message once, including the tap that started the app. */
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

  /** Removes a message from the notification centre. */
  async dismiss({ id }: PushMessage) {
    if (id) await Notifications.dismissNotificationAsync(id)
  },

  /**
   * Takes the number off the app's icon, on an iPhone also whenever somebody comes back to the app. Android would take
   * the messages that it still shows away with it, so there a user keeps both.
   */
  keepBadgeClear(isGuest: boolean): () => void {
    const isIphone = Platform.OS === 'ios'
    const clear = () => void Notifications.setBadgeCountAsync(0)
    if (isIphone || isGuest) clear()
    // An iPhone would go on showing the messages of whoever has logged out.
    if (isIphone && isGuest) void Notifications.dismissAllNotificationsAsync()
    const returns = AppState.addEventListener('change', (state) => isIphone && state === 'active' && clear())
    return () => returns.remove()
  },
}
