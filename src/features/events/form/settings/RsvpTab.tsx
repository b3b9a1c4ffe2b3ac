import { ValidateInputNumber } from '@/toolkit/rules/validators'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { useEventDraft } from '../useEventDraft'
import { SettingCard } from './SettingCard'

/** Who may come, and how many. */
export function RsvpTab() {
  const { draft, onChange } = useEventDraft()
  return (
    <>
      <SettingCard
        name="rsvps_accept"
        title="Do not accept new RSVP"
        text="Control whether this event is accepting new RSVPs"
        note="By default, RSVPs close 2 hours after the event starts"
      />
      <SettingCard
        name="rsvps_require_guest_approval"
        title="Require Guest Approval"
        text="Guests request to Get on the List. Only guests you approve can see event details"
        note="This setting can’t be changed after inviting guests"
      />
      <SettingCard
        name="rsvps_max_capacity"
        title="Set Max Capacity"
        text="Limit the number of guests (and +1s) who can RSVP “Going”"
        note="Not supported with Guest Approval"
      >
        {draft.rsvps_max_capacity === '1' && (
          <TextField
            label="Add Max Capacity"
            keyboardType="number-pad"
            filter={ValidateInputNumber}
            maxLength={6}
            value={draft.maximum_attendees}
            onChange={(maximum_attendees) => onChange({ maximum_attendees })}
          />
        )}
      </SettingCard>
    </>
  )
}
