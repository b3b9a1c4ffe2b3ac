import { useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { ListingStep } from '../ListingStep'
import { LevelChoices } from './LevelChoices'
import { childCategoriesOf, subCategoriesOf } from './requests'
import { useNextLevel } from './useNextLevel'

export default function SubCategoryStep(_: ScreenProps<'categoryScreen'>) {
  const category = useAppSelector((state) => state.addProduct.category)
  const leadOn = useNextLevel('childCategory')

  return (
    <ListingStep title={category?.name ?? 'Category'}>
      {category && (
        <LevelChoices
          heading="Choose a Sub Category"
          level="subCategory"
          list={subCategoriesOf(category.category_id)}
          onChosen={({ id }) => void leadOn(childCategoriesOf(category.category_id, id))}
        />
      )}
    </ListingStep>
  )
}
