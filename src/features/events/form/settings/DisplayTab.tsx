import { SettingCard } from './SettingCard'

/** What the event's page tells of its guests. */
export const DisplayTab = () => (
  <>
    <SettingCard name="showsGuests" title="Show Guest List" text="Display Going guest names to RSVP’d guests" />
    <SettingCard
      name="showsGuestCount"
      title="Show Guest Count"
      text="Let people open the guest list by tapping “Going” on the event page"
    />
  </>
)
