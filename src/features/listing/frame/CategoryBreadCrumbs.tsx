import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { edge } from '@/toolkit/theme/tokens'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Text } from '@/toolkit/ui/text/Text'
import { isEditing } from '../addProductSlice'
import { chooseLevels } from '../chooseLevels'
import { backToCategories } from './backToCategories'

/** The categories chosen so far, and the way to choose others. */
export function CategoryBreadCrumbs() {
  const dispatch = useAppDispatch()
  const isEdit = useAppSelector(isEditing)
  const path = useAppSelector(({ addProduct: { category, subCategory, childCategory } }) =>
    [category, subCategory, childCategory].flatMap((level) => level?.name ?? []).join(' / '),
  )

  const chooseAgain = () => {
    backToCategories(isEdit)
    dispatch(chooseLevels({ category: null, subCategory: null, childCategory: null }))
  }

  return (
    <>
      <Row ground="surface" gap={16} padX={edge} padY={12}>
        <Text color="secondary" lines={2} style={{ flex: 1 }}>
          {path}
        </Text>
        <TextLink label="Edit" onPress={chooseAgain} />
      </Row>
      <Divider />
    </>
  )
}
