import { Keyboard } from 'react-native'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import type { OverlayProps } from '@/toolkit/ui/overlays/Overlay'
import { useBusinessDraft } from './businessDraftSlice'

type Props = Pick<OverlayProps, 'visible' | 'onClose'>

/** What the page says of the business. Only "Save" keeps what is typed. */
export const AboutDialog = (props: Props) => (
  <Dialog title="About" dismissable={false} {...props}>
    <AboutForm {...props} />
  </Dialog>
)

function AboutForm({ onClose }: Props) {
  const { draft, onChange } = useBusinessDraft()
  const form = useForm({
    initial: { AboutStore: draft.AboutStore },
    rules: () => [],
    send: (typed) => {
      onChange(typed)
      onClose()
    },
  })
  return (
    <Column gap={16}>
      <TextField
        multiline
        lines={6}
        label="About Store"
        maxLength={5000}
        // The return key ends the typing. Browsers keep it for new lines, unless it is listened to.
        blurOnSubmit
        onSubmit={Keyboard.dismiss}
        {...form.field('AboutStore')}
      />
      <AppButton label="Save" onPress={form.submit} />
    </Column>
  )
}
