import type { FormField } from '@/toolkit/forms/useForm'
import { TextField } from '@/toolkit/ui/fields/TextField'

export const ApartmentField = (field: FormField<string>) => (
  <TextField label="Apartment No. (optional)" maxLength={50} {...field} />
)
