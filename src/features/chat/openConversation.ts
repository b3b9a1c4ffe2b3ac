import { RootNavigation } from '@/navigation/RootNavigation'
import { chatKey, type ChatParties } from './chatKey'

/** Opens the conversation about a product, which need not exist yet. The screen loads all that it shows. */
export const openConversation = (parties: ChatParties) =>
  RootNavigation.navigate('chatDetailScreen', { str: chatKey(parties) })
