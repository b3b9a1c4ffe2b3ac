import { SettingCard } from './SettingCard'

/** What the event's page tells of its guests. */
export const DisplayTab = () => (
  <>
    <SettingCard
      name="require_guest_approval"
      title="Show Guest List"
      text="Display Going guest names to RSVP’d guests"
    />
    <SettingCard
      name="show_guest_count"
      title="Show Guest Count"
      text="Display how many guests are going on the event page"
    />
  </>
)
