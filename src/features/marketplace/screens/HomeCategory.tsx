import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { CategoryList } from '@/toolkit/ui/choices/CategoryList'
import { CategorySkeletons } from '@/toolkit/ui/choices/CategorySkeletons'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { openCategory } from '../categories/openCategory'
import { fetchCategories } from '../categoryListSlice'

/** All categories of the marketplace. Shows the previous list while loading. */
export default function HomeCategory({ navigation }: ScreenProps<'homeCategory'>) {
  const dispatch = useAppDispatch()
  const categories = useAppSelector((state) => state.categoryList.list)
  const request = useRequest(() => dispatch(fetchCategories()))

  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Choose a Category"
        hasBack={false}
        right={<IconButton icon="x" label="Close" onPress={navigation.goBack} />}
      />
      {categories.length || request.state === 'done' ? (
        <CategoryList items={categories} onPick={(category) => openCategory(category, navigation)} />
      ) : (
        <Placeholder request={request} skeleton={<CategorySkeletons />} />
      )}
    </Column>
  )
}
