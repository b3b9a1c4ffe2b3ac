import { FlatList } from 'react-native'
import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { fetchHelpList } from '../helpSlice'
import { helpTopics, inTitleCase } from '../helpTopics'
import { openHelpPage } from '../openHelpPage'

/** The list of help pages. Guests see the list that was loaded on the login screen, if there is one. */
export default function Help({ navigation }: ScreenProps<'Help'>) {
  const dispatch = useAppDispatch()
  const isGuest = !useUser()
  const topics = helpTopics(useAppSelector((state) => state.help.helpList))
  const isLoaded = isGuest && topics.length > 0
  const { state, reload } = useRequest(() => dispatch(fetchHelpList()), isLoaded ? null : 'help')

  const placeholder = () => {
    if (state === 'loading') return <SkeletonRows pictureSize={0} />
    if (state !== 'done') return <StateNote kind={state} onRetry={reload} />
    return <StateNote kind="empty" text="No items to show." icon="help-circle" />
  }

  return (
    <Column fill ground={topics.length ? 'page' : 'surface'}>
      <HeaderBar title="Help" />
      <FlatList
        data={topics}
        keyExtractor={(page) => page.help_page_id}
        contentContainerStyle={{ padding: 10, gap: 10, flexGrow: 1 }}
        renderItem={({ item }) => (
          <Card padY={4}>
            <ListRow
              title={inTitleCase(item.page_name)}
              onPress={() => void dispatch(openHelpPage(item.help_page_id, navigation))}
            />
          </Card>
        )}
        ListEmptyComponent={placeholder()}
      />
    </Column>
  )
}
