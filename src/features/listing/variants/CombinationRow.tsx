import { memo, useRef } from 'react'
import type { TextInputInstance } from 'react-native'
import { ValidateInputDecimalPrice, ValidateQuantityInput } from '@/toolkit/rules/validators'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import type { Dimension, VariantRow } from './variantSheet'

interface Props {
  row: VariantRow
  dimensions: Dimension[]
  valuesError?: FieldError
  quantityError?: FieldError
  priceError?: FieldError
  onChange: (key: number, changes: Partial<VariantRow>) => void
  /** A tap on the value of the dimension at this place. */
  onPick: (row: VariantRow, place: number) => void
  /** Without it, the row can't be removed. */
  onRemove?: (key: number) => void
}

/** One combination with its quantity and price. A keystroke in another row leaves it alone. */
export const CombinationRow = memo(function CombinationRow(props: Props) {
  const { row, dimensions, valuesError, quantityError, priceError, onChange, onPick, onRemove } = props
  const name = row.values.join(', ')
  const price = useRef<TextInputInstance>(null)

  return (
    <Column gap={16}>
      <Divider />
      <Row role="group" aria-label={name} gap={16}>
        <Column fill gap={12}>
          <Row gap={12} align="start">
            {dimensions.map(({ title }, place) => (
              <Column key={place} fill>
                <PickerField
                  label={title}
                  value={row.values[place]}
                  error={place === 0 ? valuesError : undefined}
                  onPress={() => onPick(row, place)}
                />
              </Column>
            ))}
          </Row>
          <Row gap={12} align="start">
            <Column fill>
              <TextField
                label="Quantity"
                keyboardType="number-pad"
                filter={ValidateQuantityInput}
                autoFocus={row.quantity === ''}
                error={quantityError}
                value={row.quantity}
                onChange={(quantity) => onChange(row.key, { quantity })}
                onSubmit={() => price.current?.focus()}
                blurOnSubmit={false}
              />
            </Column>
            <Column fill>
              <TextField
                ref={price}
                label="Price"
                keyboardType="decimal-pad"
                filter={ValidateInputDecimalPrice}
                error={priceError}
                value={row.price}
                onChange={(typed) => onChange(row.key, { price: typed })}
              />
            </Column>
          </Row>
        </Column>
        {onRemove && <IconButton icon="trash" size={20} label={`Remove ${name}`} onPress={() => onRemove(row.key)} />}
      </Row>
    </Column>
  )
})
