import type { FormField } from '@/toolkit/forms/useForm'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { Disabled } from '@/toolkit/ui/layout/Disabled'
import { SettingCard } from './SettingCard'
import { useEventDraft } from '../eventFormSlice'
import { useSettingField } from './useSettingField'

interface Props {
  /** The field of the form that checks it, where that is on the same screen. */
  field?: FormField<string>
}

/** Where tickets are sold. Without tickets there is no link. */
export function TicketTab({ field }: Props) {
  const { draft } = useEventDraft()
  const own = useSettingField('ticket_link')
  return (
    <SettingCard
      name="hasTickets"
      title="Ticket Availability"
      text="Ticket available for purchase from third party website"
      also={(isNowOn) => (isNowOn ? {} : { ticket_link: '' })}
    >
      <Disabled when={!draft.hasTickets}>
        <LinkField label="Enter Ticket Link" maxLength={500} {...(field ?? own)} />
      </Disabled>
    </SettingCard>
  )
}
