import { keepDigits } from '@/toolkit/rules/validators'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { SettingCard } from './SettingCard'
import { useEventDraft } from '../eventFormSlice'
import { useSettingField } from './useSettingField'

export function MaxCapacity() {
  const { draft } = useEventDraft()
  const limit = useSettingField('maximum_attendees')
  return (
    <SettingCard
      name="hasLimit"
      title="Set Max Capacity"
      text="Limit the number of guests (and +1s) who can RSVP “Going”"
      note="Not supported with Guest Approval"
    >
      {draft.hasLimit && (
        <TextField label="Add Max Capacity" keyboardType="number-pad" filter={keepDigits} maxLength={6} {...limit} />
      )}
    </SettingCard>
  )
}
