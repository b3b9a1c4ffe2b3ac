import { useState } from 'react'
import { PersonRow } from '@/features/people/PersonRow'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { AnswerList } from '@/toolkit/ui/questions/AnswerList'
import type { Guest } from './types'

export type Verdict = 'approved' | 'rejected'

const verdicts: { label: string; value: Verdict }[] = [
  { label: 'Approve', value: 'approved' },
  { label: 'Reject', value: 'rejected' },
]

interface Props {
  guest: Guest
  /** Resolves with whether it was done, and the dialog can close. */
  send: (verdict: Verdict) => Promise<boolean>
  /** Called after the closing animation. Unmount the dialog here. */
  onClosed: () => void
}

/** Where the host lets a guest in, or turns them away. Mounting it opens it. */
export function ApprovalDialog({ guest, send, onClosed }: Props) {
  const [visible, setVisible] = useState(true)
  const close = () => setVisible(false)

  const form = useForm({
    initial: { verdict: (guest.decision === 'waiting' ? '' : (guest.decision ?? 'rejected')) as Verdict | '' },
    rules: ({ verdict }) => [[verdict !== '', 'Status cannot be empty. ', 'verdict', 1500]],
    send: async ({ verdict }) => {
      if (verdict && (await send(verdict))) close()
    },
  })

  return (
    <Dialog title="Guest List" visible={visible} onClose={() => form.isBusy || close()} onClosed={onClosed}>
      <Column gap={16}>
        <PersonRow person={guest} />
        <SelectField label="Select the status" items={verdicts} {...form.field('verdict')} />
        <AnswerList variant="pairs" answers={guest.answers} />
        <Row gap={8}>
          <AppButton fill label="Submit" busy={form.isBusy} onPress={form.submit} />
          <AppButton fill kind="secondary" label="Cancel" disabled={form.isBusy} onPress={close} />
        </Row>
      </Column>
    </Dialog>
  )
}
