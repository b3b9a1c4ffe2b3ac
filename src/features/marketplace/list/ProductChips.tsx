import { useNavigation } from '@react-navigation/native'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import { productKinds, type ProductKind } from './productQuery'

interface Props {
  current: ProductKind
  onChoose: (kind: ProductKind) => void
  isFiltered: boolean
  onFilter: () => void
}

/** Opens the categories, the filter and the four lists. */
export function ProductChips({ current, onChoose, isFiltered, onFilter }: Props) {
  const navigation = useNavigation()

  return (
    <ChipRow>
      <Chip iconOnly icon="layout-grid" label="Categories" onPress={() => navigation.navigate('homeCategory')} />
      <Chip
        label={isFiltered ? 'Filter (1)' : 'Filter'}
        icon="adjustments-horizontal"
        chosen={isFiltered}
        onPress={onFilter}
      />
      {productKinds.map(({ kind, label }) => (
        <Chip key={kind} label={label} chosen={kind === current} onPress={() => onChoose(kind)} />
      ))}
    </ChipRow>
  )
}
