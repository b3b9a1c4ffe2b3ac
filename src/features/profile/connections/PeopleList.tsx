import { FollowButton } from '@/features/people/FollowButton'
import { PersonRow } from '@/features/people/PersonRow'
import { useOpenStore } from '@/features/people/useOpenStore'
import { List, type ListContent } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import type { Connection } from './useConnections'

interface Props {
  list: ListContent<Connection>
  emptyText: string
  /** What the button of a followed person says. With false, there are no buttons. */
  whenFollowed: 'Following' | 'Unfollow' | false
}

export function PeopleList({ list, emptyText, whenFollowed }: Props) {
  const openStore = useOpenStore()
  return (
    <List
      list={list}
      empty={{ picture: AppImages.noPeople, text: emptyText }}
      skeleton={<SkeletonRows pictureSize={40} top={8} />}
    >
      {(person) => (
        <Column padX={edge} padY={6}>
          <PersonRow
            person={person}
            onPress={() => openStore(person.user_id)}
            right={whenFollowed && <FollowButton person={person} whenFollowed={whenFollowed} />}
          />
        </Column>
      )}
    </List>
  )
}
