import { useWindowDimensions } from 'react-native'
import { AppImages } from '@/toolkit/theme/images'
import { Column } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'

/** Stands in the place of a product's page until the product has arrived. */
export function ProductLoading() {
  const { width } = useWindowDimensions()
  const side = width / 2.5

  return (
    <Column fill align="center" justify="center" gap={10} style={{ paddingBottom: 96 }}>
      <AppImage source={AppImages.park} bare style={{ width: side, height: side }} />
      <Text variant="heading" weight="regular" color="action" align="center" style={{ width: width / 2 }}>
        Wait while we load your product...
      </Text>
    </Column>
  )
}
