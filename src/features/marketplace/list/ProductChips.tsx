import { useNavigation } from '@react-navigation/native'
import { useRef } from 'react'
import { useWindowDimensions, View, type ScrollView } from 'react-native'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import { productKinds, type ProductKind } from './productQuery'

interface Props {
  current: ProductKind
  onChoose: (kind: ProductKind) => void
  isFiltered: boolean
  onFilter: () => void
}

/** Opens the categories, the filter and the four lists. Scrolls to the chip of the chosen list. */
export function ProductChips({ current, onChoose, isFiltered, onFilter }: Props) {
  const navigation = useNavigation()
  const { width } = useWindowDimensions()
  const row = useRef<ScrollView>(null)
  const centers = useRef(new Map<ProductKind, number>())

  const choose = (kind: ProductKind) => {
    row.current?.scrollTo({ x: Math.max(0, (centers.current.get(kind) ?? 0) - width / 2), animated: true })
    onChoose(kind)
  }

  return (
    <ChipRow ref={row}>
      <Chip iconOnly icon="layout-grid" label="Categories" onPress={() => navigation.navigate('homeCategory')} />
      <Chip
        label={isFiltered ? 'Filter (1)' : 'Filter'}
        icon="adjustments-horizontal"
        chosen={isFiltered}
        onPress={onFilter}
      />
      {productKinds.map(({ kind, label }) => (
        <View
          key={kind}
          onLayout={({ nativeEvent: { layout } }) => centers.current.set(kind, layout.x + layout.width / 2)}
        >
          <Chip label={label} chosen={kind === current} onPress={() => choose(kind)} />
        </View>
      ))}
    </ChipRow>
  )
}
