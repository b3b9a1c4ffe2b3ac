import { useUser } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { Heading } from '@/toolkit/ui/text/Heading'
import { fetchfeedCategories } from './requests'

/** The types of posts, each of which begins a new one. Nothing leads here. */
export default function PostTypes(_: ScreenProps<'FeedCategories'>) {
  const user = useUser()
  const types = useRequest(fetchfeedCategories, user && 'post types')
  return (
    <Column fill ground="surface">
      <HeaderBar title="Add Feed Details" />
      <KeyboardPage gap={4}>
        <Heading>Choose a Category</Heading>
        {types.data?.length ? (
          types.data.map(({ type_id, type_name }) => (
            <Column key={type_id}>
              <ListRow title={type_name} onPress={() => RootNavigation.push('FeedAdd', { title: type_name })} />
              <Divider />
            </Column>
          ))
        ) : (
          <Placeholder request={types} skeleton={<SkeletonRows pictureSize={0} />}>
            <StateNote kind="empty" text="No Categories" />
          </Placeholder>
        )}
      </KeyboardPage>
    </Column>
  )
}
