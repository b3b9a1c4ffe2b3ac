import type { ChatListItem } from '@/features/chat/types'
import { List, type ListContent } from '@/toolkit/lists/List'
import type { HubScrolling } from '@/toolkit/screens/TabHub'
import { AppImages } from '@/toolkit/theme/images'
import { Column } from '@/toolkit/ui/layout/Box'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { ConversationRow } from './ConversationRow'

export const MessagesTab = (props: HubScrolling & { list: ListContent<ChatListItem> }) => (
  <List
    {...props}
    layout="cards"
    hasPull={false}
    empty={{ picture: AppImages.chatImage, text: 'No chats available.' }}
    skeleton={
      <Column padY={48}>
        <Spinner size="large" />
      </Column>
    }
  >
    {drawRow}
  </List>
)

const drawRow = (row: ChatListItem) => <ConversationRow row={row} />
