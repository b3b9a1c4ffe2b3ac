import { useState } from 'react'
import { useUser } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { FollowButton } from '@/features/people/FollowButton'
import { PersonRow } from '@/features/people/PersonRow'
import { useOpenStore } from '@/features/people/useOpenStore'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { holdsTyped } from '@/toolkit/rules/searchWords'
import { useRequest } from '@/toolkit/screens/useRequest'
import { edge } from '@/toolkit/theme/tokens'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { getCommunityMember } from '../requests'
import type { Member } from '../types'

/** The members of a community, to search and to follow. */
export default function MembersScreen({ route }: ScreenProps<'Members'>) {
  const { communityId: community_id } = route.params
  const user = useLoginGate()
  const [typed, setTyped] = useState('')
  const members = useRequest(() => getCommunityMember({ community_id }), user && community_id, {
    reloadsOnReturn: true,
  })
  const isSought = holdsTyped(typed)
  const found = (members.data ?? []).filter(({ first_name }) => first_name && isSought(first_name))

  return (
    <Column fill ground="surface">
      <HeaderBar title="Members" />
      <Row padX={edge} padY={10}>
        <SearchField placeholder="Search for people" value={typed} onChange={setTyped} />
      </Row>
      <List
        list={{ ...members, rows: found }}
        empty={{ icon: 'users', text: 'No Member found.' }}
        skeleton={<SkeletonRows pictureSize={40} />}
      >
        {(member) => <MemberRow member={member} />}
      </List>
    </Column>
  )
}

function MemberRow({ member }: { member: Member }) {
  const { user_id, first_name } = member
  const openStore = useOpenStore()
  const isOwn = useUser()?.user_id === user_id
  return (
    <Column padX={edge} padY={6}>
      <PersonRow
        person={member}
        subtitle={`@${first_name}`}
        onPress={() => openStore(user_id, isOwn)}
        right={!isOwn && <FollowButton person={member} />}
      />
    </Column>
  )
}
