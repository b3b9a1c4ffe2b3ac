import { useNavigation } from '@react-navigation/native'
import { useEffect, useReducer, useState } from 'react'
import { FlatList } from 'react-native'
import type { Outcome } from '@/core/answer'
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
import type { HelpTopicRecord } from '../types'

/** The topics of the help. Guests see the list that was fetched before, if there is one. */
export default function Help() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isGuest = !useUser()
  const topics = helpTopics(useAppSelector((state) => state.help.helpList))
  const [answer, setAnswer] = useState<Outcome<HelpTopicRecord[]>>()
  const [round, loadAgain] = useReducer((before: number) => before + 1, 0)

  const isKnown = isGuest && topics.length > 0
  useEffect(() => {
    if (!isKnown) void dispatch(fetchHelpList()).then(setAnswer)
  }, [dispatch, isKnown, round])

  const placeholder = () => {
    if (!answer) return <SkeletonRows picture={0} />
    if (!answer.ok) return <StateNote kind={answer.sent ? 'failed' : 'offline'} onRetry={loadAgain} />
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
