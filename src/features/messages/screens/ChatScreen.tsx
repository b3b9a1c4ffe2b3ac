import { useState } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { NotificationTab } from '@/features/notifications/NotificationTab'
import { OfferFilter } from '@/features/offers/OfferFilter'
import { YourOffersTab } from '@/features/offers/YourOffersTab'
import { useBadgeCounts } from '@/features/orderRecord/useBadgeCounts'
import type { ScreenProps } from '@/navigation/routes'
import { useSettled } from '@/toolkit/forms/useSettled'
import { TabHub } from '@/toolkit/screens/TabHub'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MessagesFilter } from '../hub/MessagesFilter'
import { MessagesTab } from '../hub/MessagesTab'
import { leaveRareFilter, useConversationList } from '../hub/useConversationList'

/** The hub: the user's conversations, beside their notifications and their offers. */
export default function ChatScreen(props: ScreenProps<'chatScreen'>) {
  return useLoginGate() && <Hub {...props} />
}

function Hub({ navigation, route }: ScreenProps<'chatScreen'>) {
  const dispatch = useAppDispatch()
  const [searchText, setSearchText] = useState('')
  const sought = useSettled(searchText)
  const conversations = useConversationList(sought)
  const unread = useAppSelector((state) => state.chat.newMessagesNumber)
  const filter = useAppSelector((state) => state.chat.messageFilter)
  const offerFilter = useAppSelector((state) => state.offerList.filter)
  const { sellingOffer, refresh } = useBadgeCounts()
  const isTab = navigation.getParent() !== undefined

  return (
    <TabHub
      params={route.params}
      header={() => <HeaderBar title="Chats" hasBack={!isTab} />}
      slides
      tabs={[
        {
          label: 'Messages',
          badge: unread,
          onChoose: () => void dispatch(leaveRareFilter),
          controls: (
            <Column gap={10}>
              <MessagesFilter onChoose={conversations.reload} />
              <Row padX={16}>
                <SearchField placeholder="Search" value={searchText} onChange={setSearchText} />
              </Row>
            </Column>
          ),
          content: JSON.stringify([filter, sought]),
          page: (scrolling) => <MessagesTab list={conversations} {...scrolling} />,
        },
        { label: 'Notification', page: (scrolling) => <NotificationTab filter={offerFilter} {...scrolling} /> },
        {
          label: 'Your Offers',
          badge: sellingOffer,
          onChoose: refresh,
          controls: <OfferFilter />,
          content: offerFilter,
          page: (scrolling) => <YourOffersTab {...scrolling} />,
        },
      ]}
    />
  )
}
