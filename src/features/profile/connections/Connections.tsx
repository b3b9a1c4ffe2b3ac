import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { TabHub, type HubTab } from '@/toolkit/screens/TabHub'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { PeopleList } from './PeopleList'

/** Who follows a person, and whom that person follows. In their own lists, users follow and unfollow. */
export default function Connections(props: ScreenProps<'SellerFollow'>) {
  return useLoginGate('above') && <PeopleLists {...props} />
}

function PeopleLists({ route: { params } }: ScreenProps<'SellerFollow'>) {
  const tabs: [HubTab, HubTab] = [
    {
      label: 'Followers',
      page: () => <PeopleList name="followers" of={params.userId} emptyText="No Followers" whenFollowed="Following" />,
    },
    {
      label: 'Following',
      page: () => <PeopleList name="following" of={params.userId} emptyText="No Following" whenFollowed="Unfollow" />,
    },
  ]
  return (
    // The list that was asked for stands first, and is shown.
    <TabHub
      key={`${params.isfrom}`}
      swipes
      header={() => <HeaderBar title="Connections" />}
      tabs={params.isfrom ? tabs : [tabs[1], tabs[0]]}
    />
  )
}
