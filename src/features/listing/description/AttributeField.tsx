import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { AppDispatch, AppState } from '@/core/store/state'
import type { CategoryAttribute } from '@/features/marketplace/types'
import { RangeSlider } from '@/toolkit/ui/choices/RangeSlider'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { changeDraft } from '../addProductSlice'
import { endsOf, entryFor, optionsOf, withEntry } from '../rules/attributes'
import type { AttributeEntry } from '../types'
import { orNoItem } from './orNoItem'

const setEntry = (entry: AttributeEntry) => (dispatch: AppDispatch, getState: () => AppState) =>
  void dispatch(changeDraft({ productAttributes: withEntry(getState().addProduct.productAttributes, entry) }))

/** One of the category's attributes: a list to choose from, or a range. */
export function AttributeField({ attribute, error }: { attribute: CategoryAttribute; error?: FieldError }) {
  const { filter_id, name } = attribute
  const dispatch = useAppDispatch()
  const entry = useAppSelector((state) => entryFor(state.addProduct.productAttributes, attribute))

  if (attribute.type === 'range') {
    const [min, max] = endsOf(attribute.value)
    const ends = endsOf(entry?.value ?? attribute.value)
    const move = (range: number[]) => dispatch(setEntry({ filter_id, value_id: '', value: range.join(';') }))
    return (
      <Column>
        <Text variant="title">{name}</Text>
        <RangeSlider label={name} min={min} max={max} value={ends} onChange={move} />
        <Text align="center">{ends.join('-')}</Text>
      </Column>
    )
  }

  const options = optionsOf(attribute)
  const choose = (id: string) => {
    const option = options.find(({ value_id }) => value_id === id)
    if (option) dispatch(setEntry({ filter_id, value_id: option.value_id, value: option.value }))
  }
  return (
    <SelectField
      label={name}
      placeholder={`Please select ${name}`}
      title={`Select ${name}`}
      items={orNoItem(options.map(({ value_id, value }) => ({ label: value.toUpperCase(), value: value_id })))}
      value={entry?.value_id}
      text={entry?.value ?? ''}
      error={error}
      onChange={choose}
    />
  )
}
