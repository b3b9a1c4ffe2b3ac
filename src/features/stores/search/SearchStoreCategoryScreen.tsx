import { useState } from 'react'
import type { ScreenProps } from '@/navigation/routes'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { CategoryList } from '@/toolkit/ui/choices/CategoryList'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { fetchCategoriesForSellerStoreGET } from '../requests'

/** Chooses the category by which the Pages tab narrows its lists. */
export default function SearchStoreCategoryScreen({ navigation }: ScreenProps<'SearchStoreCategoryScreen'>) {
  const categories = useRequest(() => fetchCategoriesForSellerStoreGET())
  const [marked, setMarked] = useState('')

  const choose = (category_id: string, category_name: string) => {
    setMarked(category_id)
    navigation.navigate('SellerStoreSearch', { category_id, category_name })
  }
  return (
    <Column fill ground="surface">
      <HeaderBar title="Choose a Category" hasLongTitle />
      {categories.data || categories.state === 'done' ? (
        <CategoryList
          items={categories.data ?? []}
          marked={[marked]}
          hasPictures={false}
          onPick={({ category_id, category_name }) => choose(category_id, category_name)}
          onReset={() => choose('', '')}
        />
      ) : (
        <Placeholder request={categories} skeleton={<SkeletonRows />} />
      )}
    </Column>
  )
}
