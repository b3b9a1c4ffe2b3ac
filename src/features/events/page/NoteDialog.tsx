import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import type { OverlayProps } from '@/toolkit/ui/overlays/Overlay'
import { longestNote } from '../rules/notes'

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  title: string
  placeholder: string
  /** The one that sends, and the one that only closes. */
  buttons: [string, string]
  kind?: 'primary' | 'destructive'
  note?: string
  /** Resolves with whether it was done, and the dialog can close. */
  send: (note: string) => Promise<boolean>
}

/** A short note that goes with an answer. It may stay empty. */
export function NoteDialog(props: Props) {
  const { title, placeholder, buttons, kind, note = '', send, visible, onClose } = props
  const form = useForm({
    initial: { note },
    rules: () => [],
    send: async ({ note }) => {
      if (await send(note)) onClose()
    },
  })

  return (
    <Dialog title={title} visible={visible} onClose={onClose}>
      <Column gap={16}>
        <TextField
          label={placeholder}
          hideLabel
          placeholder={placeholder}
          multiline
          maxLength={longestNote}
          {...form.field('note')}
        />
        <Row gap={8}>
          <AppButton fill kind={kind} label={buttons[0]} busy={form.isBusy} onPress={form.submit} />
          <AppButton fill kind="secondary" label={buttons[1]} disabled={form.isBusy} onPress={onClose} />
        </Row>
      </Column>
    </Dialog>
  )
}
