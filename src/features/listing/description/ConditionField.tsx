import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { getProductConditions } from '@/features/marketplace/requests'
import { useRequest } from '@/toolkit/screens/useRequest'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { changeDraft } from '../addProductSlice'
import { orNoItem } from './orNoItem'

export function ConditionField({ error }: { error?: FieldError }) {
  const dispatch = useAppDispatch()
  const chosen = useAppSelector((state) => state.addProduct.productCondition)
  const name = useAppSelector((state) => state.addProduct.productConditionName)
  const { data, state, retry } = useRequest(() => getProductConditions())
  const items = (data ?? []).map(({ pro_condition_id, condition_name }) => ({
    label: condition_name,
    value: pro_condition_id,
  }))

  const choose = (productCondition: string) => {
    const item = items.find(({ value }) => value === productCondition)
    if (item) dispatch(changeDraft({ productCondition, productConditionName: item.label }))
  }
  const open = () => {
    if (state === 'failed') retry()
    return true
  }

  return (
    <SelectField
      label="Condition"
      placeholder="Please select Condition"
      title="Select Condition"
      items={state === 'loading' ? [] : orNoItem(items)}
      value={chosen}
      text={name}
      error={error}
      canOpen={open}
      onChange={choose}
    />
  )
}
