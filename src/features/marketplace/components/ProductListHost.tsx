import { useNavigation } from '@react-navigation/native'
import { useState, type ComponentProps } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { ListenerNames } from '@/core/channels'
import { useAppDispatch } from '@/core/hooks'
import { fetchSettings } from '@/core/settingsSlice'
import { useLocationGate } from '@/features/accounts'
import { Column, Row } from '@/toolkit/components/Box'
import { Chip } from '@/toolkit/components/Chip'
import { ChipRow } from '@/toolkit/components/ChipRow'
import { Icon } from '@/toolkit/components/Icon'
import { Text } from '@/toolkit/components/Text'
import { Touch } from '@/toolkit/components/Touch'
import { MainTabHeader } from '@/toolkit/mainHeader/MainTabHeader'
import { useStartListing } from '@/toolkit/mainHeader/useStartListing'
import { colors } from '@/toolkit/theme'
import { useFocusedListener } from '@/toolkit/useFocusedListener'
import { useRequireLogin } from '@/toolkit/useRequireLogin'
import { useSlidingHeader } from '@/toolkit/useSlidingHeader'
import { productKinds, type ProductKind, type ProductSource } from '../productQuery'
import { useProductFilter } from '../useProductFilter'
import { FilterDialog } from './FilterDialog'
import { ProductTab } from './ProductTab'

interface Props {
  source: ProductSource
  /** Id of the sort that the screen was opened with. */
  sort?: string
  emptyText: (kind: ProductKind) => string
  header?: ComponentProps<typeof MainTabHeader>
}

/** The frame of the three grid screens: a head that slides away while one scrolls, and four lists below it. */
export function ProductListHost({ source, sort, emptyText, header }: Props) {
  useLocationGate()
  const dispatch = useAppDispatch()
  const startListing = useStartListing()
  const filter = useProductFilter(sort)
  const [isFiltering, setFiltering] = useState(false)
  const [current, setCurrent] = useState<ProductKind>('all')
  const head = useSlidingHeader(152)

  useFocusedListener(ListenerNames.ProductListListnersType.SCROLL_TO_TOP_HOME, () => {
    void dispatch(fetchSettings())
    head.show()
  })

  const show = (kind: ProductKind) => {
    head.show()
    setCurrent(kind)
  }

  return (
    <Column fill ground="surface" style={styles.screen}>
      <View style={styles.lists}>
        {productKinds.map(({ kind }) => (
          <ProductTab
            key={kind}
            {...{ source, kind }}
            filter={filter.filter}
            isCurrent={kind === current}
            emptyText={emptyText(kind)}
            headerHeight={head.height}
            onRefresh={filter.clear}
            onScroll={head.onScroll}
          />
        ))}
      </View>
      <Animated.View onLayout={head.onLayout} style={[head.style, styles.header]}>
        <MainTabHeader action={{ label: 'Sell', onPress: startListing }} extra={<MyHub />} {...header} />
        <View style={styles.chips}>
          <ChipRow>
            <CategoryChip />
            <Chip
              label={filter.isApplied ? 'Filter (1)' : 'Filter'}
              icon="adjustments-horizontal"
              chosen={filter.isApplied}
              onPress={() => setFiltering(true)}
            />
            {productKinds.map(({ kind, label }) => (
              <Chip key={kind} label={label} chosen={kind === current} onPress={() => show(kind)} />
            ))}
          </ChipRow>
        </View>
      </Animated.View>
      <FilterDialog visible={isFiltering} onClose={() => setFiltering(false)} {...filter} />
    </Column>
  )
}

function CategoryChip() {
  const navigation = useNavigation()
  return <Chip iconOnly icon="layout-grid" label="Categories" onPress={() => navigation.navigate('homeCategory')} />
}

/** Leads to the person's own orders and listings. */
function MyHub() {
  const navigation = useNavigation()
  const requireLogin = useRequireLogin()
  return (
    <Touch hitSlop={12} onPress={() => requireLogin(() => navigation.navigate('notificationScreen'))}>
      <Row gap={6}>
        <Icon name="clipboard-list" size={18} />
        <Text variant="title">My Hub</Text>
      </Row>
    </Touch>
  )
}

const styles = StyleSheet.create({
  screen: { overflow: 'hidden' },
  lists: { flex: 1 },
  header: { backgroundColor: colors.surface },
  chips: { paddingVertical: 10 },
})
