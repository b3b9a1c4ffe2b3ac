import { useNavigation } from '@react-navigation/native'
import { ScrollView } from 'react-native'
import { PullToReload } from '@/toolkit/lists/PullToReload'
import type { Loading } from '@/toolkit/screens/useLoader'
import { AppImages } from '@/toolkit/theme/images'
import { StateNote } from '@/toolkit/ui/states/StateNote'

interface Props {
  /** The communities of the user, who may have been let into one in the meantime. */
  list: Pick<Loading, 'isReloading' | 'reload'>
  /** Space for a header that lies over the page. */
  topInset?: number
}

/** For whoever is in no community yet. */
export function FirstCommunity({ list, topInset = 0 }: Props) {
  const navigation = useNavigation()
  return (
    <ScrollView
      contentContainerStyle={{ flexGrow: 1, paddingTop: topInset }}
      keyboardShouldPersistTaps="handled"
      refreshControl={<PullToReload busy={list.isReloading} onPull={list.reload} offset={topInset} />}
    >
      <StateNote
        kind="empty"
        picture={AppImages.noCommunities}
        text="Join Your First Community"
        action={{ label: 'DISCOVER', onPress: () => navigation.navigate('ExploreView', { type: '1' }) }}
      />
    </ScrollView>
  )
}
