import { useNavigation } from '@react-navigation/native'
import { useAppSelector } from '@/core/store/hooks'
import { edge } from '@/toolkit/theme/tokens'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Text } from '@/toolkit/ui/text/Text'

/** The categories chosen so far, and the way to choose others. */
export function CategoryBreadCrumbs() {
  const navigation = useNavigation()
  const path = useAppSelector(({ addProduct: { category, subCategory, childCategory } }) =>
    [category, subCategory, childCategory].flatMap((level) => level?.name ?? []).join(' / '),
  )

  return (
    <>
      <Row ground="surface" gap={16} padX={edge} padY={12}>
        <Text color="secondary" lines={2} style={{ flex: 1 }}>
          {path}
        </Text>
        <TextLink label="Edit" onPress={() => navigation.navigate('addDetail1', { isStep: true })} />
      </Row>
      <Divider />
    </>
  )
}
