import type { FormField } from '@/toolkit/forms/useForm'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { useTimeZones } from '@/toolkit/ui/fields/useTimeZones'
import { eventPrivacy } from '../rules/eventCodes'

const privacies = [
  { label: 'Public', value: eventPrivacy.public },
  { label: 'Private', value: eventPrivacy.private },
]

/** Who finds the event in lists. */
export const PrivacyField = (field: FormField<string>) => (
  <SelectField label="Visibility" items={privacies} {...field} />
)

/** Whose clocks the event's times are on. A stored zone shows even where the list doesn't have it. */
export const TimeZoneField = (field: FormField<string>) => (
  <SelectField label="Select Timezone*" title="Select Timezone" items={useTimeZones()} text={field.value} {...field} />
)
