import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useRequest } from '@/toolkit/screens/useRequest'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { CategoryList } from '@/toolkit/ui/choices/CategoryList'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { fetchCategories } from '../categoryListSlice'
import { openCategory } from '../openCategory'

/** All categories of the marketplace. Shows the previous list while loading. */
export default function HomeCategory({ navigation }: ScreenProps<'homeCategory'>) {
  const dispatch = useAppDispatch()
  const categories = useAppSelector((state) => state.categoryList.list)
  const { state, reload } = useRequest(() => dispatch(fetchCategories({ without_access_token: '0' })))

  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  const content = () => {
    if (categories.length || state === 'done') {
      return <CategoryList items={categories} onPick={(category) => openCategory(category, navigation)} />
    }
    if (state === 'loading') return <SkeletonRows rows={12} pictureSize={28} />
    return <StateNote kind={state} onRetry={reload} />
  }

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Choose a Category"
        hasBack={false}
        right={<IconButton icon="x" label="Close" onPress={navigation.goBack} />}
      />
      {content()}
    </Column>
  )
}
