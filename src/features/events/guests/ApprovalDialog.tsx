import { useState } from 'react'
import { PersonRow } from '@/features/people/PersonRow'
import { readPerson } from '@/features/people/readPerson'
import { useForm } from '@/toolkit/forms/useForm'
import { readAnswers } from '@/toolkit/rules/questions'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { AnswerList } from '@/toolkit/ui/questions/AnswerList'
import type { EventGuestRow } from './types'

type Decision = '' | '1' | '2'

const decisions: { label: string; value: Decision }[] = [
  { label: 'Approve', value: '1' },
  { label: 'Reject', value: '2' },
]

interface Props {
  guest: EventGuestRow
  /** Resolves with whether it was done, and the dialog can close. */
  send: (decision: '1' | '2') => Promise<boolean>
  /** Called after the closing animation. Unmount the dialog here. */
  onClosed: () => void
}

/** Where the host lets a guest in, or turns them away. Mounting it opens it. */
export function ApprovalDialog({ guest, send, onClosed }: Props) {
  const [visible, setVisible] = useState(true)
  const close = () => setVisible(false)
  const { guest_approval_status: before } = guest

  const form = useForm({
    initial: { decision: (before === '0' ? '' : before === '1' ? '1' : '2') as Decision },
    rules: ({ decision }) => [[decision !== '', 'Status cannot be empty. ', 'decision', 1500]],
    send: async ({ decision }) => {
      if (decision && (await send(decision))) close()
    },
  })

  return (
    <Dialog title="Guest List" visible={visible} onClose={() => form.isBusy || close()} onClosed={onClosed}>
      <Column gap={16}>
        <PersonRow person={readPerson(guest)} />
        <SelectField label="Select the status" items={decisions} {...form.field('decision')} />
        <AnswerList variant="pairs" answers={readAnswers(guest.user_questionnaire)} />
        <Row gap={8}>
          <AppButton fill label="Submit" busy={form.isBusy} onPress={form.submit} />
          <AppButton fill kind="secondary" label="Cancel" disabled={form.isBusy} onPress={close} />
        </Row>
      </Column>
    </Dialog>
  )
}
