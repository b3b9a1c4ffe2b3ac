import { FollowButton } from '@/features/people/FollowButton'
import { PersonRow } from '@/features/people/PersonRow'
import { useOpenStore } from '@/features/people/useOpenStore'
import { List } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { useConnections } from './useConnections'

interface Props {
  name: 'followers' | 'following'
  /** Whose they are, if not the user's own. Only those have buttons. */
  of?: string
  emptyText: string
  /** What the button of a followed person says. */
  whenFollowed: 'Following' | 'Unfollow'
}

export function PeopleList({ name, of, emptyText, whenFollowed }: Props) {
  const list = useConnections(name, of)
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
            right={!of && <FollowButton person={person} whenFollowed={whenFollowed} />}
          />
        </Column>
      )}
    </List>
  )
}
