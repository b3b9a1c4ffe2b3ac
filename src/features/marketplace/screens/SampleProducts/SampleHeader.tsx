import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SearchBox } from '@/features/header/SearchBox'
import { ShoppingPlace } from '@/features/header/ShoppingPlace'
import { AppImages } from '@/toolkit/theme/images'
import { edge } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { UnseenHeading } from '@/toolkit/ui/text/UnseenHeading'
import { CategoriesModal } from '../../categories/CategoriesModal'

/** A header with a search field and a button for all categories. */
export function SampleHeader() {
  const navigation = useNavigation()
  const { top } = useSafeAreaInsets()
  const [isChoosing, setChoosing] = useState(false)

  const search = (keyword: string) => {
    if (keyword.trim()) navigation.navigate('searchScreen', { keyword })
  }

  return (
    <Column ground="surface" padX={edge} gap={8} style={[styles.header, { paddingTop: top + 8 }]}>
      <UnseenHeading title="Products" />
      <Row gap={24}>
        <AppImage source={AppImages.newLogo1} fit="contain" label="Vicinora" bare style={styles.logo} />
        <ShoppingPlace />
      </Row>
      <Row gap={12} style={styles.search}>
        <SearchBox suggestions onSubmit={search} />
        <Touch onPress={() => setChoosing(true)} hitSlop={12}>
          <Row gap={4}>
            <Text variant="title">All Categories</Text>
            <Icon name="caret-down" size={14} />
          </Row>
        </Touch>
      </Row>
      <CategoriesModal visible={isChoosing} onClose={() => setChoosing(false)} />
    </Column>
  )
}

const styles = StyleSheet.create({
  header: { paddingBottom: 8, zIndex: 1 },
  logo: { width: 110, height: 40 },
  search: { zIndex: 1 },
})
