import { useState } from 'react'
import type { FormField } from '@/toolkit/forms/useForm'
import { useRequest } from '@/toolkit/screens/useRequest'
import { CategorySheet } from '@/toolkit/ui/choices/CategorySheet'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { fetchCategoriesEventForm } from '../requests'
import type { EventCategory } from '../types'
import { useEventDraft } from './eventFormSlice'

/** The category of the event. Some have a fee. */
export function CategoryField({ value, onChange, error }: FormField<EventCategory | null>) {
  const [isOpen, setOpen] = useState(false)
  const { categories } = useEventDraft().draft
  const request = useRequest(() => fetchCategoriesEventForm(), categories.length ? null : 'event categories')
  return (
    <>
      <PickerField
        label="Select Category*"
        icon="chevron-right"
        value={value?.category_name}
        error={error}
        onPress={() => setOpen(true)}
      />
      <CategorySheet
        title="Select Category"
        keepSearch
        showFees
        visible={isOpen}
        onClose={() => setOpen(false)}
        request={request}
        items={categories.length ? categories : (request.data ?? [])}
        marked={value ? [value.category_id] : []}
        onPick={onChange}
      />
    </>
  )
}
