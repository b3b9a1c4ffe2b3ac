import { SettingCard } from './SettingCard'

/** What the event's page tells of its guests. */
export const DisplayTab = () => (
  <>
    <SettingCard name="showsGuests" title="Show Guest List" text="Display Going guest names to RSVP’d guests" />
    <SettingCard
      name="showsGuestCount"
      title="Show Guest Count"
      text="Display how many guests are going on the event page"
    />
  </>
)
