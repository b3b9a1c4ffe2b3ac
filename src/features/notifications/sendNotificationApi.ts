import { Notificationapi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

const sendNotification = post(Notificationapi.SEND_NOTIFICATION, { background: true, repeats: false })

interface Notification {
  /** The receiver. */
  user_id: string
  /** What a tap on it opens, as in a push. */
  type: string
  message: string
  /** Sends the push without the e-mail. */
  no_email?: boolean
  /** "1" keeps it in the person's notification list, with the fields below. */
  add_to_list?: string
  image?: string
  subtype?: string
  product_id?: string
  offer_id?: string
  order_id?: string
}

/** Notifies another person through the server. */
export function sendNotificationApi({ user_id, type, message, no_email, add_to_list, ...row }: Notification) {
  const { image, subtype, product_id, offer_id, order_id } = row
  return sendNotification({
    user_id,
    type,
    ...(no_email && { no_email: '1' }),
    ...(add_to_list === '1' && { add_to_list, image, sub_type: subtype, product_id, offer_id, order_id }),
    message,
  })
}
