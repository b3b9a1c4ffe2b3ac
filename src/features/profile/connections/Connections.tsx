import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { TabHub, type HubTab } from '@/toolkit/screens/TabHub'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { PeopleList } from './PeopleList'
import { useConnections } from './useConnections'

/** Who follows a person, and whom that person follows. In their own lists, users follow and unfollow. */
export default function Connections(props: ScreenProps<'SellerFollow'>) {
  return useLoginGate('above') && <PeopleLists {...props} />
}

function PeopleLists({ route: { params } }: ScreenProps<'SellerFollow'>) {
  const isOwn = !params.userId
  const { followers, following } = useConnections(params.userId)

  const tabs: [HubTab, HubTab] = [
    {
      label: 'Followers',
      page: () => <PeopleList list={followers} emptyText="No Followers" whenFollowed={isOwn && 'Following'} />,
    },
    {
      label: 'Following',
      page: () => <PeopleList list={following} emptyText="No Following" whenFollowed={isOwn && 'Unfollow'} />,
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
