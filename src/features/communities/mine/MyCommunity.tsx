import { useNavigation } from '@react-navigation/native'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { useCreate } from '@/features/header/useCreate'
import { communityKind } from '@/features/sharing/communityKind'
import { readCommunity } from '@/features/sharing/readCommunity'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { AppImages } from '@/toolkit/theme/images'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { CommunityRow } from '../CommunityRow'
import { getMyCommunityList } from '../requests'
import { useMayFound } from '../useMayFound'

/** The communities that the user has created. */
export default function MyCommunity(_: ScreenProps<'MyCommunity'>) {
  const user = useLoginGate()
  const navigation = useNavigation()
  const create = useCreate()
  const settings = useMayFound({ reloadsOnReturn: true })
  const list = useList({
    key: user && 'own communities',
    kind: communityKind,
    load: () => getMyCommunityList(),
    // The rows need not say who has created them.
    read: (row) => readCommunity({ ...row, create_by: user?.user_id ?? '' }),
  })
  const reload = () => {
    list.reload()
    settings.reload()
  }

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Your Communities"
        hasLongTitle
        right={
          settings.mayFound && (
            <IconButton icon="plus" size={24} label="Create Community" onPress={() => create('CommunityCategory')} />
          )
        }
      />
      <List
        layout="cards"
        list={{ ...list, reload }}
        empty={{ picture: AppImages.noCommunities, text: 'No Communities data found' }}
      >
        {(community) => (
          <CommunityRow
            isJoined
            community={community}
            onPress={() => navigation.navigate('CommunitiesView', { communityId: community.id, isEdit: true })}
          />
        )}
      </List>
    </Column>
  )
}
