import { MaxCapacity } from './MaxCapacity'
import { SettingCard } from './SettingCard'

/** Who may come, and how many. */
export const RsvpTab = () => (
  <>
    <SettingCard
      name="isClosed"
      title="Do not accept new RSVP"
      text="Control whether this event is accepting new RSVPs"
      note="By default, RSVPs close 2 hours after the event starts"
    />
    <SettingCard
      name="approvesGuests"
      title="Require Guest Approval"
      text="Guests request to Get on the List. Only guests you approve can see event details"
      note="This setting can’t be changed after inviting guests"
    />
    <MaxCapacity />
  </>
)
