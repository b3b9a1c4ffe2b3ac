import { PhoneField } from '@/toolkit/ui/fields/PhoneField'
import type { TextFieldProps } from '@/toolkit/ui/fields/TextField'

/** The number under which the driver calls. Check it with `mobileRules`. */
export const MobileField = (field: Omit<TextFieldProps, 'label'>) => (
  <PhoneField label="Mobile" placeholder="123-123-1234" {...field} />
)
