import { useEffect, useState } from 'react'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { AmountField } from '@/toolkit/ui/fields/AmountField'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import type { TextFieldProps } from '@/toolkit/ui/fields/TextField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Text } from '@/toolkit/ui/text/Text'
import { getProductConditions } from '../requests'
import { ProductHomeListFilter } from '../rules/sorting'
import type { ProductConditionRecord } from '../types'
import { priceRules } from './priceRules'
import type { ProductFiltering } from './useProductFilter'

const sorts = ProductHomeListFilter.map(({ id, name }) => ({ value: id, label: name }))

interface Props extends ProductFiltering {
  visible: boolean
  onClose: () => void
}

/** Sorts and filters the lists of a product screen. */
export function FilterDialog({ visible, onClose, ...filter }: Props) {
  const conditions = useConditions(visible)
  return (
    <Dialog visible={visible} onClose={onClose} title="Filter" dismissable={false}>
      <FilterForm {...filter} conditions={conditions} onDone={onClose} />
    </Dialog>
  )
}

interface FormProps extends ProductFiltering {
  conditions: ReturnType<typeof useConditions>
  onDone: () => void
}

/** Changes take effect when the user applies them. */
function FilterForm({ draft, edit, apply, clear, conditions, onDone }: FormProps) {
  const { field, submit, tell } = useForm({
    draft,
    onChange: edit,
    rules: (typed) => (typed.priceMin || typed.priceMax ? priceRules(typed) : []),
    send: () => {
      apply()
      onDone()
    },
  })

  /** The return key checks the range, but applies nothing. */
  const checkRange = () => {
    const broken = priceRules(draft).find(([holds]) => !holds)
    if (broken) tell({ message: broken[1], field: broken[2] })
  }

  return (
    <Column gap={12}>
      <SelectField
        hideLabel
        label="Sort"
        title="Select"
        placeholder="Please select"
        items={sorts}
        {...field('filter')}
      />
      <SelectField
        hideLabel
        label="Condition"
        title="Select Condition"
        placeholder="Select Condition"
        items={conditions.length ? conditions : [{ value: '', label: 'No Item' }]}
        {...field('productCondition')}
      />
      <Text variant="title" accessibilityRole="header">
        Price Range
      </Text>
      <Row gap={12} align="start">
        <PriceField label="$ Min" {...field('priceMin')} />
        {/* Stays level with the fields when an error appears below one. */}
        <Row style={{ height: 48 }}>
          <Text color="secondary">to</Text>
        </Row>
        <PriceField label="$ Max" {...field('priceMax')} onSubmit={checkRange} />
      </Row>
      <Row gap={12} style={{ paddingTop: 8 }}>
        <AppButton fill label="Apply" onPress={submit} />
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

const PriceField = (props: Pick<TextFieldProps, 'label' | 'value' | 'onChange' | 'error' | 'onSubmit'>) => (
  <Column fill>
    <AmountField hideLabel placeholder={props.label} {...props} />
  </Column>
)

/** The conditions that a product can be in. Loaded each time the dialog opens, and kept until new ones have come. */
function useConditions(isOpen: boolean) {
  const [conditions, setConditions] = useState<ProductConditionRecord[]>([])
  useEffect(() => {
    if (isOpen) void getProductConditions().then(({ ok, data }) => ok && setConditions(data ?? []))
  }, [isOpen])
  return conditions.map((row) => ({ value: row.pro_condition_id, label: row.condition_name }))
}
