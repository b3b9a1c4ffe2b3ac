import type { FormField } from '@/toolkit/forms/useForm'
import { PhoneField } from '@/toolkit/ui/fields/PhoneField'

/** The number under which the driver calls. Check it with `mobileRules`. */
export const MobileField = (field: FormField<string>) => <PhoneField label="Mobile" {...field} />
