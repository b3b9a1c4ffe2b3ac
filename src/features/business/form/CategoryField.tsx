import { useState } from 'react'
import { fetchCategoriesForSellerStoreGET } from '@/features/stores/requests'
import type { FormField } from '@/toolkit/forms/useForm'
import { useRequest } from '@/toolkit/screens/useRequest'
import { CategorySheet } from '@/toolkit/ui/choices/CategorySheet'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { SidewaysScroll } from '@/toolkit/ui/layout/SidewaysScroll'
import type { BusinessDraft } from './types'

/** The categories of a page. Each opening of the list adds one, or takes it away. */
export function CategoryField({ value: chosen, onChange, error }: FormField<BusinessDraft['store_category']>) {
  const [isOpen, setOpen] = useState(false)
  const categories = useRequest(() => fetchCategoriesForSellerStoreGET())
  const ids = chosen.map(({ category_id }) => category_id)
  const without = (id: string) => chosen.filter(({ category_id }) => category_id !== id)

  return (
    <>
      <PickerField
        label={chosen.length ? 'Category' : 'Select Category'}
        value={chosen.length ? `Select Category (${chosen.length} Selected)` : ''}
        error={error}
        onPress={() => setOpen(true)}
      />
      {chosen.length > 0 && (
        <SidewaysScroll contentContainerStyle={{ gap: 8 }}>
          {chosen.map(({ category_id, category_name }) => (
            <Chip key={category_id} kind="tag" label={category_name} onRemove={() => onChange(without(category_id))} />
          ))}
        </SidewaysScroll>
      )}
      <CategorySheet
        keepSearch
        title="Select Category"
        visible={isOpen}
        onClose={() => setOpen(false)}
        request={categories}
        items={categories.data ?? []}
        marked={ids}
        onPick={({ category_id, category_name }) =>
          onChange(ids.includes(category_id) ? without(category_id) : [...chosen, { category_id, category_name }])
        }
      />
    </>
  )
}
