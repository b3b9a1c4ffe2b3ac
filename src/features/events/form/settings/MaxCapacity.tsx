import { keepDigits } from '@/toolkit/rules/validators'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { SettingCard } from './SettingCard'
import { useEventDraft } from '../eventFormSlice'

export function MaxCapacity() {
  const { draft, onChange } = useEventDraft()
  return (
    <SettingCard
      name="hasLimit"
      title="Set Max Capacity"
      text="Limit the number of guests (and +1s) who can RSVP “Going”"
      note="Not supported with Guest Approval"
    >
      {draft.hasLimit && (
        <TextField
          label="Add Max Capacity"
          keyboardType="number-pad"
          filter={keepDigits}
          maxLength={6}
          value={draft.maximum_attendees}
          onChange={(maximum_attendees) => onChange({ maximum_attendees })}
        />
      )}
    </SettingCard>
  )
}
