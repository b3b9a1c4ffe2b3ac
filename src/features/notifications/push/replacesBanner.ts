import type { PushMessage } from '@/platform/push'
import { readPush } from './pushTarget'

/**
 * The newest push takes the banner. But a request for door-to-door delivery is followed at once by a chat message with
 * the same words, and only the first of the two opens the listing's settings.
 */
export const replacesBanner = (arrived: PushMessage, shown: PushMessage) =>
  readPush(shown.data).kind !== 'OPEN_VICINORA_DOOR_TO_DOOR' || readPush(arrived.data).kind !== 'CHAT'
