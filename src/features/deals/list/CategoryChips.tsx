import { useRef, useState } from 'react'
import type { ScrollViewInstance } from 'react-native'
import { CategorySheet } from '@/toolkit/ui/choices/CategorySheet'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import type { DealCategory } from '../types'

interface Props {
  categories: DealCategory[]
  /** Empty for all. */
  value: string
  onChange: (category_id: string) => void
  /** Drops the choice and loads again. */
  onReset: () => void
}

/** The categories by which the deals are narrowed, as chips and as a sheet. */
export function CategoryChips({ categories, value, onChange, onReset }: Props) {
  const row = useRef<ScrollViewInstance>(null)
  const [isSheetOpen, setSheetOpen] = useState(false)

  const returnToStart = () => row.current?.scrollTo({ x: 0 })
  const reset = () => {
    returnToStart()
    onReset()
  }

  return (
    <>
      <ChipRow ref={row}>
        <Chip iconOnly icon="layout-grid" label="Categories" onPress={() => setSheetOpen(true)} />
        {categories.map(({ category_id, category_name }) => {
          const isChosen = category_id === value
          return (
            <Chip
              key={category_id}
              label={category_name}
              chosen={isChosen}
              onPress={() => {
                if (isChosen) returnToStart()
                onChange(isChosen ? '' : category_id)
              }}
            />
          )
        })}
        <Chip iconOnly icon="refresh" label="Show all categories" onPress={reset} />
      </ChipRow>
      <CategorySheet
        title="Category"
        visible={isSheetOpen}
        onClose={() => setSheetOpen(false)}
        items={categories}
        marked={[value]}
        emptyText="No Category found."
        onPick={({ category_id }) => onChange(category_id)}
        onReset={reset}
      />
    </>
  )
}
