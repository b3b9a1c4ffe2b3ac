import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { communityDetails } from '../communityDetails'
import { InviteCard } from './InviteCard'

/** Passes a community's link on to other people. */
export default function InvitePeople({ route }: ScreenProps<'InvitePeople'>) {
  return useLoginGate() && <Page community_id={route.params.communityId} />
}

const Page = ({ community_id }: { community_id: string }) => (
  <Column fill ground="page">
    <HeaderBar title="Invite People" />
    <LoadedPage request={useDetail(communityDetails, community_id)}>
      {({ link }) => (
        <Column pad={10}>
          <InviteCard link={link} />
        </Column>
      )}
    </LoadedPage>
  </Column>
)
