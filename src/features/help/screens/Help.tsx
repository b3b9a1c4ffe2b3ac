import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'
import { fetchHelpList } from '../helpSlice'
import { helpTopics, inTitleCase } from '../helpTopics'
import { openHelpPage } from '../openHelpPage'

/** The list of help pages. Guests see the list that was loaded on the login screen, if there is one. */
export default function Help({ navigation }: ScreenProps<'Help'>) {
  const dispatch = useAppDispatch()
  const isGuest = !useUser()
  const rows = helpTopics(useAppSelector((state) => state.help.helpList))
  const request = useRequest(() => dispatch(fetchHelpList()), 'help', { isFresh: () => isGuest && rows.length > 0 })

  return (
    <Column fill ground="surface">
      <HeaderBar title="Help" />
      <List
        list={{ ...request, rows }}
        layout="cards"
        empty={{ icon: 'help-circle', text: 'No items to show.' }}
        skeleton={<SkeletonCards pictureSize={0} />}
      >
        {({ help_page_id, page_name }) => (
          <Card padY={4}>
            <ListRow title={inTitleCase(page_name)} onPress={() => dispatch(openHelpPage(help_page_id, navigation))} />
          </Card>
        )}
      </List>
    </Column>
  )
}
