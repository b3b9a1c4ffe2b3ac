import type { OldVariants } from '@/features/product/types'
import type { FormField } from '@/toolkit/forms/useForm'
import { SelectField } from '@/toolkit/ui/fields/SelectField'

/** Chooses the variant of an older listing. */
export function OldVariantField({ title, values, ...field }: OldVariants & FormField<string | null>) {
  const items = values.map((value) => ({ label: value.toUpperCase(), value }))
  return (
    <SelectField
      label={title}
      title={`Select ${title}`}
      placeholder={`Please select ${title}`}
      items={items.length ? items : [{ label: 'NO Item', value: '' }]}
      {...field}
    />
  )
}
