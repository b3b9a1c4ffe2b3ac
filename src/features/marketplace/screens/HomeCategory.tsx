import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/hooks'
import { fetchSettings } from '@/core/settingsSlice'
import type { ScreenProps } from '@/navigation/routes'
import { Column } from '@/toolkit/components/Box'
import { CategoryList } from '@/toolkit/components/CategoryList'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { IconButton } from '@/toolkit/components/IconButton'
import { SkeletonRows } from '@/toolkit/components/SkeletonRows'
import { StateNote } from '@/toolkit/components/StateNote'
import { useRequest } from '@/toolkit/useRequest'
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
        onBack={null}
        right={<IconButton icon="x" label="Close" onPress={navigation.goBack} />}
      />
      {content()}
    </Column>
  )
}
