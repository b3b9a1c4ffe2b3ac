import type { Feature } from '../../feature'
import { demoConversations } from './demoConversations'
import { detailEndpoints } from './details'
import { chatLeaving } from './leaving'
import { neighbourActions } from './neighbours'
import { noticeEndpoints } from './notices'
import { noticeTables } from './tables'

/** The marketplace server's part in conversations. They themselves lie in the chat database, `server/chat`. */
export const chat: Feature = {
  tables: noticeTables,
  seeds: [demoConversations],
  endpoints: [...detailEndpoints, ...noticeEndpoints],
  consoleActions: neighbourActions,
  leaving: chatLeaving,
}
