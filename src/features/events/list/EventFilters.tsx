import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { useRequest } from '@/toolkit/screens/useRequest'
import { colors, edge, radii } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { CategorySheet } from '@/toolkit/ui/choices/CategorySheet'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { SidewaysScroll } from '@/toolkit/ui/layout/SidewaysScroll'
import { Icon } from '@/toolkit/ui/text/Icon'
import { fetchCategoriesEventForm } from '../requests'
import { dateOptions, DateSheet } from './DateSheet'
import { noFilter, typeChips, type EventFilter } from './eventQuery'

interface Props {
  filter: EventFilter
  onChange: (changes: Partial<EventFilter>) => void
}

/** Narrows the lists by category, type and date. */
export function EventFilters({ filter, onChange }: Props) {
  const [open, setOpen] = useState<'category' | 'date' | null>(null)
  const request = useRequest(fetchCategoriesEventForm, 'event categories')
  const categories = request.data ?? []
  const { types, date, day, category_id } = filter
  const close = () => setOpen(null)
  const chooseCategory = () => {
    if (request.refusal !== null) request.retry()
    setOpen('category')
  }

  const flip = (code: (typeof types)[number]) =>
    onChange({ types: types.includes(code) ? types.filter((one) => one !== code) : [...types, code] })

  const category = categories.find((one) => one.category_id === category_id)?.category_name
  const dateName = dateOptions.find((option) => option.date === date)?.label ?? day
  return (
    <Row gap={8} padX={edge}>
      <Touch
        label={['Category', category].filter(Boolean).join(', ')}
        onPress={chooseCategory}
        hitSlop={2}
        style={styles.category}
      >
        <Icon name="layout-grid" size={20} color="white" />
      </Touch>
      <Column fill>
        <SidewaysScroll contentContainerStyle={styles.chips}>
          {typeChips.map(({ label, code }) => (
            <Chip key={code} label={label} chosen={types.includes(code)} onPress={() => flip(code)} />
          ))}
          <Chip iconOnly chosen icon="calendar-event" label="Date" about={dateName} onPress={() => setOpen('date')} />
        </SidewaysScroll>
      </Column>
      <IconButton
        icon="refresh"
        size={24}
        label="Reset filters"
        onPress={() => onChange({ ...noFilter, category_id })}
      />
      <CategorySheet
        visible={open === 'category'}
        onClose={close}
        title="Category"
        emptyText="No Category found."
        items={categories}
        marked={[category_id]}
        onPick={(picked) => onChange({ category_id: picked.category_id })}
        onReset={() => onChange({ category_id: '' })}
      />
      <DateSheet visible={open === 'date'} onClose={close} filter={filter} onChange={onChange} />
    </Row>
  )
}

const styles = StyleSheet.create({
  category: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.field,
    backgroundColor: colors.text,
  },
  chips: { gap: 8, paddingVertical: 2 },
})
