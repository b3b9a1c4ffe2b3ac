import { useRequest } from '@/toolkit/screens/useRequest'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import { getAllCategory } from '../requests'

interface Props {
  /** "0" for all. */
  value: string
  onChange: (category_id: string) => void
  /** Opens the page with all categories. */
  onChoose: () => void
}

export const allCategories = '0'

/** The categories of communities, to narrow a list. */
export function CategoryChips({ value, onChange, onChoose }: Props) {
  const categories = useRequest(() => getAllCategory())
  const all = { category_id: allCategories, category_name: 'All' }
  return (
    <ChipRow>
      <Chip iconOnly icon="layout-grid" label="All categories" onPress={onChoose} />
      {[all, ...(categories.data ?? [])].map(({ category_id, category_name }) => (
        <Chip
          key={category_id}
          label={category_name}
          chosen={category_id === value}
          onPress={() => onChange(category_id)}
        />
      ))}
    </ChipRow>
  )
}
