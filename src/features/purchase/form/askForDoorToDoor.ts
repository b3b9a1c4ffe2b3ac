import { chatKey } from '@/features/chat/chatKey'
import { sendChatMessage } from '@/features/chat/sendChatMessage'
import { sendNotificationApi } from '@/features/notifications/sendNotificationApi'
import type { Product } from '@/features/product/types'
import { lastPart } from '@/toolkit/rules/links'
import { D2DAvailableSendThisMessageToSeller as message } from '@/toolkit/rules/messages'

/** Asks a seller for the address that a driver needs, by a notification and in the chat. True if the chat has taken it. */
export async function askForDoorToDoor({ product_id, user_id, media: [first] }: Product, buyerId: string) {
  await sendNotificationApi({
    user_id,
    type: 'OPEN_VICINORA_DOOR_TO_DOOR',
    subtype: 'PRODUCT_LISTING',
    message,
    no_email: true,
    add_to_list: '1',
    image: lastPart(first?.uri ?? ''),
    product_id,
    offer_id: '',
    order_id: '',
  })
  const conversation = chatKey({ productId: product_id, sellerId: user_id, buyerId })
  return (await sendChatMessage(conversation, message)) === 'sent'
}
