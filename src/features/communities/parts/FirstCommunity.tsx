import { useNavigation } from '@react-navigation/native'
import { AppImages } from '@/toolkit/theme/images'
import { StateNote } from '@/toolkit/ui/states/StateNote'

/** For whoever is in no community yet. */
export function FirstCommunity() {
  const navigation = useNavigation()
  return (
    <StateNote
      kind="empty"
      picture={AppImages.noCommunities}
      text="Join Your First Community"
      action={{ label: 'DISCOVER', onPress: () => navigation.navigate('ExploreView', { type: '1' }) }}
    />
  )
}
