import { useEffect, useState } from 'react'
import { toast } from '@/core/overlays'
import { AppButton } from '@/toolkit/components/AppButton'
import { Column, Row } from '@/toolkit/components/Box'
import { Dialog } from '@/toolkit/components/Dialog'
import { PickerListField } from '@/toolkit/components/PickerListField'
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

/** Sorts and narrows the lists of a grid screen. Nothing counts until it is applied. */
export function FilterDialog({ visible, onClose, filter, apply, clear }: Props) {
  const [draft, setDraft] = useState(filter)
  const [applied, setApplied] = useState(filter)
  if (applied !== filter) {
    setApplied(filter)
    setDraft(filter)
  }
  const conditions = useConditions(visible)
  const change = (part: Partial<ProductFilter>) => setDraft({ ...draft, ...part })

  const checkRange = () => {
    const problem = checkPriceRange(draft.priceMin, draft.priceMax)
    if (problem) toast(problem)
  }

  return (
    <Dialog visible={visible} onClose={onClose} title="Filter">
      <Column gap={12}>
        <PickerListField
          hideLabel
          label="Sort"
          title="Select"
          placeholder="Please select"
          items={sorts}
          value={draft.filter}
          onSelect={(sort) => change({ filter: sort })}
        />
        <PickerListField
          hideLabel
          label="Condition"
          title="Select Condition"
          placeholder="Select Condition"
          items={conditions.length ? conditions : [{ value: '', label: 'NO Item' }]}
          value={draft.productCondition || null}
          onSelect={(condition) => change({ productCondition: condition })}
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
              onChangeText={(priceMin) => change({ priceMin })}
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
              onChangeText={(priceMax) => change({ priceMax })}
              filter={ValidateInputNumberDot}
              inputMode="decimal"
              onSubmit={checkRange}
            />
          </Column>
        </Row>
        <Row gap={12} style={{ paddingTop: 8 }}>
          <AppButton
            fill
            title="Apply"
            onPress={() => {
              apply(draft)
              onClose()
            }}
          />
          <AppButton
            fill
            kind="secondary"
            title="Clear"
            onPress={() => {
              clear()
              onClose()
            }}
          />
        </Row>
      </Column>
    </Dialog>
  )
}

/** The conditions a thing can be in, asked each time the dialog opens. */
function useConditions(isOpen: boolean) {
  const [conditions, setConditions] = useState<{ value: string; label: string }[]>([])
  useEffect(() => {
    if (!isOpen) return
    void getProductConditions().then(({ data }) => {
      if (data) setConditions(data.map((one) => ({ value: one.pro_condition_id, label: one.condition_name })))
    })
  }, [isOpen])
  return conditions
}
