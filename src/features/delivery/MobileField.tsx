import type { FormField } from '@/toolkit/forms/useForm'
import { toUSPhoneNumber } from '@/toolkit/rules/validators'
import { TextField } from '@/toolkit/ui/fields/TextField'

/** The number under which the driver calls. Check it with `mobileRules`. */
export const MobileField = (field: FormField<string>) => (
  <TextField label="Mobile" keyboardType="number-pad" maxLength={12} filter={toUSPhoneNumber} {...field} />
)
