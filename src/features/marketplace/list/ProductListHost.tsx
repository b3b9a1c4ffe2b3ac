import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { fetchSettings } from '@/core/session/settingsSlice'
import { ListenerNames } from '@/core/signals/channels'
import { emit } from '@/core/signals/eventBus'
import { useAppDispatch } from '@/core/store/hooks'
import { useLocationGate } from '@/features/accounts/useLocationGate'
import { MainTabHeader, type MainTabHeaderProps } from '@/features/header/MainTabHeader'
import { useStartListing } from '@/features/header/useStartListing'
import { BelowClock } from '@/toolkit/lists/BelowClock'
import { SlidingHeader } from '@/toolkit/lists/SlidingHeader'
import { useSlidingHeader } from '@/toolkit/lists/useSlidingHeader'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { useIsNarrow } from '@/toolkit/ui/layout/useIsNarrow'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { FilterDialog } from '../filter/FilterDialog'
import { useProductFilter } from '../filter/useProductFilter'
import { ProductChips } from './ProductChips'
import { productKinds, type ProductKind, type ProductSource } from './productQuery'
import { ProductTab } from './ProductTab'

const { SCROLL_TO_TOP } = ListenerNames.TABS

interface Props {
  source: ProductSource
  /** The id of the sort order that the screen was opened with. */
  sort?: string
  /** The lists have got another filter. */
  onFiltered?: () => void
  emptyText: (kind: ProductKind) => string
  header: MainTabHeaderProps
}

/** The layout of the three product screens: four lists and a header that slides away while scrolling. */
export function ProductListHost({ source, sort, onFiltered, emptyText, header }: Props) {
  useLocationGate()
  const dispatch = useAppDispatch()
  const { openForm } = useStartListing()
  const filter = useProductFilter(sort, onFiltered)
  const [isFiltering, setFiltering] = useState(false)
  const [current, setCurrent] = useState<ProductKind>('all')
  const slidingHeader = useSlidingHeader(152)

  // Another filter starts the lists at the top, where a header that has slid away would leave a gap.
  const showHeader = useEffectEvent(() => slidingHeader.show())
  useEffect(() => showHeader(), [filter.filter])

  useFocusedListener(SCROLL_TO_TOP, () => {
    void dispatch(fetchSettings())
    slidingHeader.show()
  })

  const show = (kind: ProductKind) => {
    if (kind === current) return emit(SCROLL_TO_TOP)
    slidingHeader.show()
    setCurrent(kind)
  }

  return (
    <BelowClock>
      <SlidingHeader header={slidingHeader}>
        <MainTabHeader action={{ label: 'Sell', onPress: openForm }} extra={<MyHub />} {...header} />
        <View style={styles.chips}>
          <ProductChips
            current={current}
            onChoose={show}
            isFiltered={filter.isApplied}
            onFilter={() => setFiltering(true)}
          />
        </View>
      </SlidingHeader>
      <View style={styles.lists}>
        {productKinds.map(({ kind }) => (
          <ProductTab
            key={kind}
            source={source}
            kind={kind}
            filter={filter.filter}
            isCurrent={kind === current}
            emptyText={emptyText(kind)}
            headerHeight={slidingHeader.height}
            onRefresh={filter.clear}
            onScroll={slidingHeader.onScroll}
          />
        ))}
      </View>
      <FilterDialog visible={isFiltering} onClose={() => setFiltering(false)} {...filter} />
    </BelowClock>
  )
}

/** Opens the user's own orders and listings. */
function MyHub() {
  const navigation = useNavigation()
  const requireLogin = useRequireLogin()
  // On narrow phones the name of the place needs the icon's room.
  const hasRoom = !useIsNarrow()
  return (
    <Touch hitSlop={12} onPress={() => requireLogin(() => navigation.navigate('notificationScreen'))}>
      <Row gap={6}>
        {hasRoom && <Icon name="clipboard-list" size={18} />}
        <Text variant="title" lines={1}>
          My Hub
        </Text>
      </Row>
    </Touch>
  )
}

const styles = StyleSheet.create({
  lists: { flex: 1 },
  chips: { paddingVertical: 10 },
})
