import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { Disabled } from '@/toolkit/ui/layout/Disabled'
import { SettingCard } from './SettingCard'
import { useEventDraft } from '../eventFormSlice'
import { useSettingField } from './useSettingField'

/** Where tickets are sold. Without tickets there is no link. */
export function TicketTab() {
  const { draft } = useEventDraft()
  const link = useSettingField('ticket_link')
  return (
    <SettingCard
      name="hasTickets"
      title="Ticket Availability"
      text="Ticket available for purchase from third party website"
      also={(isNowOn) => (isNowOn ? {} : { ticket_link: '' })}
    >
      <Disabled when={!draft.hasTickets}>
        <LinkField label="Enter Ticket Link" maxLength={500} {...link} />
      </Disabled>
    </SettingCard>
  )
}
