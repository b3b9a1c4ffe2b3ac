import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { FlatList } from 'react-native'
import { useAppDispatch, useAppSelector, useUser } from '@/core/hooks'
import { Column } from '@/toolkit/components/Box'
import { Card } from '@/toolkit/components/Card'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { ListRow } from '@/toolkit/components/ListRow'
import { SkeletonRows } from '@/toolkit/components/SkeletonRows'
import { StateNote } from '@/toolkit/components/StateNote'
import { fetchHelpList } from '../helpSlice'
import { helpTopics, inTitleCase } from '../helpTopics'
import { openHelpPage } from '../openHelpPage'

/** The topics of the help. Guests see the list that was fetched before, if there is one. */
export default function Help() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isGuest = !useUser()
  const { helpList, isLoadingData } = useAppSelector((state) => state.help)
  const topics = helpTopics(helpList)

  const hasList = isGuest && topics.length > 0
  useEffect(() => {
    if (!hasList) void dispatch(fetchHelpList())
  }, [dispatch, hasList])

  return (
    <Column fill ground="page">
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
        ListEmptyComponent={
          isLoadingData ? (
            <SkeletonRows picture={0} />
          ) : (
            <StateNote kind="empty" text="No items to show." icon="help-circle" />
          )
        }
      />
    </Column>
  )
}
