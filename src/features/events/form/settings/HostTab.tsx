import type { ReactNode } from 'react'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import type { AppDispatch, AppState } from '@/core/store/state'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { validateEmailSecond } from '@/toolkit/rules/validators'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import { Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { changeEvent, useEventDraft } from '../eventFormSlice'
import { checkCoHostEmail } from '../requests'
import type { CoHostEntry } from '../types'

const unknown = 'User does not exist. Please verify email or signup.'

/** The draft may have changed since the address was looked up. */
const addCoHost = (entry: CoHostEntry) => (dispatch: AppDispatch, getState: () => AppState) =>
  dispatch(changeEvent({ coHost: [entry, ...getState().eventForm.coHost] }))

interface Props {
  /** Stands at the end of the field. */
  children?: ReactNode
}

/** The people with whom the host runs the event, found by the addresses of their accounts. */
export function HostTab({ children }: Props) {
  const user = useUser()
  const dispatch = useAppDispatch()

  const form = useForm({
    initial: { email: '' },
    rules: ({ email }) => [[validateEmailSecond(email), 'Enter valid email.', 'email']],
    toastOptions: { type: 'danger' },
    send: async ({ email }, set) => {
      const { ok, failure, data } = await checkCoHostEmail({ email })
      if (failure) return { ok }
      const isOwn = email.toLowerCase() === user?.email.toLowerCase()
      if (!data?.id || isOwn) return { field: 'email', message: unknown, duration: 5000 }
      dispatch(addCoHost({ email, id: data.id }))
      set({ email: '' })
    },
  })
  useDiscardGuard(form.values.email !== '')

  return (
    <Card gap={12}>
      <EmailField
        autoComplete="off"
        label="Co-Host ( Email )"
        help="Have a co-host? Enter their email to share access to this event."
        onSubmit={form.submit}
        right={
          <Row gap={16}>
            <AppButton kind="text" label="Add" busy={form.isBusy} onPress={form.submit} />
            {children}
          </Row>
        }
        {...form.field('email')}
      />
      <CoHosts />
    </Card>
  )
}

function CoHosts() {
  const { draft, onChange } = useEventDraft()
  const { coHost } = draft
  if (!coHost.length) return null
  return (
    <Row gap={8} wrap>
      {coHost.map(({ email }, place) => (
        <Chip
          key={`${email} ${place}`}
          kind="tag"
          label={email}
          onRemove={() => onChange({ coHost: coHost.filter((_, other) => other !== place) })}
        />
      ))}
    </Row>
  )
}
