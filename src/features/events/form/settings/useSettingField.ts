import { useRoute } from '@react-navigation/native'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { eventRules } from '../../rules/formRules'
import { useEventDraft } from '../eventFormSlice'

/** A field of the settings. It shows its error if the event's form has led to it. */
export function useSettingField(name: 'ticket_link' | 'maximum_attendees' | 'cost_per_person') {
  const { draft, onChange } = useEventDraft()
  const { params } = useRoute<ScreenProps<'eventSettingPage'>['route']>()
  const form = useForm({
    draft,
    onChange,
    rules: (event) => eventRules(event).filter(([, , field]) => field === name),
    send() {},
    checksFirst: params?.checksFirst,
  })
  return form.field(name)
}
