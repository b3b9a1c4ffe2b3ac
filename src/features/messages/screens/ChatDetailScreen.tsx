import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { noLongerAvailable } from '@/core/store/detailRecords'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { AppState } from '@/core/store/state'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { otherParty, readChatKey } from '@/features/chat/chatKey'
import { conversationLeft, setCurrentChatStr } from '@/features/chat/chatSlice'
import { readPerson } from '@/features/people/readPerson'
import { sellerProfiles } from '@/features/people/sellerProfiles'
import { productDetails } from '@/features/product/productDetails'
import type { ScreenProps } from '@/navigation/routes'
import { useDetail } from '@/toolkit/screens/useDetail'
import { AppImages } from '@/toolkit/theme/images'
import { AboveKeyboard } from '@/toolkit/ui/keyboard/AboveKeyboard'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { ConversationHeader } from '../conversation/ConversationHeader'
import { ConversationTopic } from '../conversation/ConversationTopic'
import { Thread } from '../conversation/Thread'
import { useThread } from '../conversation/useThread'

/** One conversation, about one product. */
export default function ChatDetailScreen({ route }: ScreenProps<'chatDetailScreen'>) {
  const { str } = route.params
  const user = useLoginGate()
  if (!user) return null

  const productId = readChatKey(str)?.productId
  const otherId = otherParty(str, user.user_id)
  return productId && otherId ? (
    <Conversation str={str} productId={productId} otherId={otherId} />
  ) : (
    <Column fill ground="surface">
      <HeaderBar title="Chats" />
      <StateNote kind="refused" text={noLongerAvailable} picture={AppImages.chatImage} />
    </Column>
  )
}

const rowOf = ({ chat }: AppState, key: string) =>
  Object.values(chat.everyMessage ?? {})
    .flat()
    .find(({ str }) => str === key)

function Conversation({ str, productId, otherId }: { str: string; productId: string; otherId: string }) {
  const dispatch = useAppDispatch()
  const thread = useThread(str)
  const product = useDetail(productDetails, productId)
  const profile = useDetail(sellerProfiles, otherId)
  // Stands in for the two while they load, and for good when one of them is gone.
  const row = useAppSelector((state) => rowOf(state, str))
  // Whoever comes from a product's page has seen there who sells it.
  const seller = product.data?.seller?.user_id === otherId ? product.data.seller : null
  const other =
    profile.data ?? seller ?? readPerson({ user_id: otherId, first_name: row?.name, profile: row?.profileImage })

  // They tell which businesses have a "Contact us".
  useEffect(() => void dispatch(fetchSettings()), [dispatch])
  useFocusEffect(
    useCallback(() => {
      dispatch(setCurrentChatStr(str))
      return () => void dispatch(conversationLeft(str))
    }, [dispatch, str]),
  )

  return (
    <AboveKeyboard style={{ flex: 1 }}>
      <ConversationHeader other={other} isOnline={thread.isOtherOnline} profile={profile.data} />
      <ConversationTopic
        productId={productId}
        product={product.preview ?? row?.product}
        isLoading={product.state === 'loading'}
        other={profile.data}
        isSeller={readChatKey(str)?.sellerId === otherId}
      />
      <Thread str={str} thread={thread} other={other} closedBecause={profile.data ? null : profile.refusal} />
    </AboveKeyboard>
  )
}
