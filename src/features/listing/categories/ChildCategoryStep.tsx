import { useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { ListingStep } from '../ListingStep'
import { LevelChoices } from './LevelChoices'
import { childCategoriesOf } from './requests'

export default function ChildCategoryStep({ navigation }: ScreenProps<'childCategory'>) {
  const category = useAppSelector((state) => state.addProduct.category)
  const subCategory = useAppSelector((state) => state.addProduct.subCategory)

  return (
    <ListingStep title={subCategory?.name ?? 'Category'}>
      {category && subCategory && (
        <LevelChoices
          heading="Choose a Child Category"
          level="childCategory"
          list={childCategoriesOf(category.category_id, subCategory.id)}
          onChosen={() => navigation.navigate('addDetail2')}
        />
      )}
    </ListingStep>
  )
}
