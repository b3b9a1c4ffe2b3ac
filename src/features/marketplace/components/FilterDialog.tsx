import { useEffect, useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { ValidateInputNumberDot } from '@/toolkit/rules/validators'
import { constTypes } from '@/toolkit/rules/vocabulary'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TextField, type TextFieldProps } from '@/toolkit/ui/fields/TextField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Text } from '@/toolkit/ui/text/Text'
import { checkPriceRange } from '../productQuery'
import { getProductConditions } from '../requests'
import type { ProductFiltering } from '../useProductFilter'

const sorts = constTypes.ProductHomeListFilter.map(({ id, name }) => ({ value: id, label: name }))

interface Props extends ProductFiltering {
  visible: boolean
  onClose: () => void
}

/** Sorts and filters the lists of a product screen. */
export const FilterDialog = ({ visible, onClose, ...filter }: Props) => (
  <Dialog visible={visible} onClose={onClose} title="Filter" dismissable={false}>
    <FilterForm {...filter} onDone={onClose} />
  </Dialog>
)

/** Changes take effect when the user applies them. */
function FilterForm({ draft, edit, apply, clear, onDone }: ProductFiltering & { onDone: () => void }) {
  const conditions = useConditions()

  const checkRange = () => {
    const problem = checkPriceRange(draft.priceMin, draft.priceMax)
    if (problem) toast(problem)
    return !problem
  }

  return (
    <Column gap={12}>
      <SelectField
        hideLabel
        label="Sort"
        title="Select"
        placeholder="Please select"
        items={sorts}
        value={draft.filter}
        onChange={(sort) => edit({ filter: sort })}
      />
      <SelectField
        hideLabel
        label="Condition"
        title="Select Condition"
        placeholder="Select Condition"
        items={conditions.length ? conditions : [{ value: '', label: 'No Item' }]}
        value={draft.productCondition || null}
        onChange={(condition) => edit({ productCondition: condition })}
      />
      <Text variant="title" accessibilityRole="header">
        Price Range
      </Text>
      <Row gap={12}>
        <PriceField label="$ Min" value={draft.priceMin} onChange={(priceMin) => edit({ priceMin })} />
        <Text color="secondary">to</Text>
        <PriceField
          label="$ Max"
          value={draft.priceMax}
          onChange={(priceMax) => edit({ priceMax })}
          onSubmit={checkRange}
        />
      </Row>
      <Row gap={12} style={{ paddingTop: 8 }}>
        <AppButton
          fill
          label="Apply"
          onPress={() => {
            if ((draft.priceMin || draft.priceMax) && !checkRange()) return
            apply()
            onDone()
          }}
        />
        <AppButton
          fill
          kind="secondary"
          label="Clear"
          onPress={() => {
            clear()
            onDone()
          }}
        />
      </Row>
    </Column>
  )
}

const PriceField = (props: Pick<TextFieldProps, 'label' | 'value' | 'onChange' | 'onSubmit'>) => (
  <Column fill>
    <TextField hideLabel placeholder={props.label} filter={ValidateInputNumberDot} inputMode="decimal" {...props} />
  </Column>
)

/** The conditions that a product can be in. Loaded each time the dialog opens. */
function useConditions() {
  const [conditions, setConditions] = useState<{ value: string; label: string }[]>([])
  useEffect(() => {
    void getProductConditions().then(({ data }) => {
      if (data) setConditions(data.map((row) => ({ value: row.pro_condition_id, label: row.condition_name })))
    })
  }, [])
  return conditions
}
