import { useEffect, useState } from 'react'
import { toast } from '@/core/overlays'
import { AppButton } from '@/toolkit/components/AppButton'
import { Column, Row } from '@/toolkit/components/Box'
import { Dialog } from '@/toolkit/components/Dialog'
import { SelectField } from '@/toolkit/components/SelectField'
import { Text } from '@/toolkit/components/Text'
import { TextField } from '@/toolkit/components/TextField'
import { ValidateInputNumberDot } from '@/toolkit/validators'
import { constTypes } from '@/toolkit/vocabulary'
import { checkPriceRange, type ProductFilter } from '../productQuery'
import { getProductConditions } from '../requests'
import type { AppliedFilter } from '../useProductFilter'

const sorts = constTypes.ProductHomeListFilter.map(({ id, name }) => ({ value: id, label: name }))

interface Props extends AppliedFilter {
  visible: boolean
  onClose: () => void
}

/** Sorts and narrows the lists of a grid screen. */
export const FilterDialog = ({ visible, onClose, ...filter }: Props) => (
  <Dialog visible={visible} onClose={onClose} title="Filter">
    <FilterForm {...filter} onDone={onClose} />
  </Dialog>
)

/** Nothing in it counts until it is applied. */
function FilterForm({ filter, apply, clear, onDone }: AppliedFilter & { onDone: () => void }) {
  const [draft, setDraft] = useState(filter)
  const conditions = useConditions()
  const change = (part: Partial<ProductFilter>) => setDraft({ ...draft, ...part })

  const checkRange = () => {
    const problem = checkPriceRange(draft.priceMin, draft.priceMax)
    if (problem) toast(problem)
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
        onChange={(sort) => change({ filter: sort })}
      />
      <SelectField
        hideLabel
        label="Condition"
        title="Select Condition"
        placeholder="Select Condition"
        items={conditions.length ? conditions : [{ value: '', label: 'NO Item' }]}
        value={draft.productCondition || null}
        onChange={(condition) => change({ productCondition: condition })}
      />
      <Text variant="title" accessibilityRole="header">
        Price Range
      </Text>
      <Row gap={12}>
        <Column fill>
          <TextField
            hideLabel
            label="$ Min"
            placeholder="$ Min"
            value={draft.priceMin}
            onChange={(priceMin) => change({ priceMin })}
            filter={ValidateInputNumberDot}
            inputMode="decimal"
          />
        </Column>
        <Text color="secondary">to</Text>
        <Column fill>
          <TextField
            hideLabel
            label="$ Max"
            placeholder="$ Max"
            value={draft.priceMax}
            onChange={(priceMax) => change({ priceMax })}
            filter={ValidateInputNumberDot}
            inputMode="decimal"
            onSubmit={checkRange}
          />
        </Column>
      </Row>
      <Row gap={12} style={{ paddingTop: 8 }}>
        <AppButton
          fill
          label="Apply"
          onPress={() => {
            apply(draft)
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

/** The conditions a thing can be in, asked each time the dialog opens. */
function useConditions() {
  const [conditions, setConditions] = useState<{ value: string; label: string }[]>([])
  useEffect(() => {
    void getProductConditions().then(({ data }) => {
      if (data) setConditions(data.map((one) => ({ value: one.pro_condition_id, label: one.condition_name })))
    })
  }, [])
  return conditions
}
