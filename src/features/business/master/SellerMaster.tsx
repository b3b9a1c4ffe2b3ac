import { useLoginGate } from '@/features/accounts/useLoginGate'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import { OrderList } from '@/features/orders/OrderList'
import { SellTab } from '@/features/orders/SellTab'
import type { ScreenProps } from '@/navigation/routes'
import { TabHub } from '@/toolkit/screens/TabHub'
import { AboutTab } from './AboutTab'
import { EventsTab } from './EventsTab'
import { FinanceTab } from './FinanceTab'
import { PostsTab } from './PostsTab'

/** The id at the end of a seller's link, which may close with a slash. An id alone is one already. */
const sellerIn = (profile = '') => profile.split('/').filter(Boolean).at(-1) ?? ''

/** All of a seller's business on one screen: the user's own sales, and the posts and pages of a seller. Nothing leads here. */
export default function SellerMaster({ route: { params } }: ScreenProps<'SellerMaster'>) {
  const user = useLoginGate()
  const sellerId = sellerIn(params?.profile)
  if (!user) return null
  return (
    <TabHub
      swipes
      header={() => <MainTabHeader hasBack title="Categories" showTitle />}
      tabs={[
        { label: 'Finance', icon: 'wallet', page: () => <FinanceTab /> },
        { label: 'Product', icon: 'package', page: () => <SellTab /> },
        { label: 'Sell', icon: 'receipt', page: () => <OrderList role="seller" /> },
        {
          label: 'Posts',
          icon: 'article',
          page: () => <PostsTab sellerId={sellerId} isOwn={sellerId === user.user_id} />,
        },
        { label: 'Events', icon: 'calendar-event', page: () => <EventsTab /> },
        { label: 'Business', icon: 'briefcase', page: () => (sellerId ? <AboutTab sellerId={sellerId} /> : null) },
      ]}
    />
  )
}
