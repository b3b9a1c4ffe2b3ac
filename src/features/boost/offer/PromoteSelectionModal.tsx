import { useForm } from '@/toolkit/forms/useForm'
import { counted } from '@/toolkit/rules/shortForms'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { RadioGroup } from '@/toolkit/ui/choices/RadioGroup'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import type { PromoteOption } from '../types'

interface Props {
  visible: boolean
  onClose: () => void
  options: readonly PromoteOption[]
  /** Called once the dialog has closed. */
  onSave: (option: PromoteOption) => void
}

/** Asks for how many days an item is to be promoted. Each opening starts without a choice. */
export function PromoteSelectionModal({ visible, onClose, options, onSave }: Props) {
  const { closeThen, onClosed } = useCloseThen(onClose)
  const optionOf = (chosen: string) => options.find(({ day }) => `${day}` === chosen)

  const form = useForm({
    initial: { day: '' },
    rules: ({ day }) => [[optionOf(day) !== undefined, 'Please select promote option.', 'day']],
    send: ({ day }) => {
      const option = optionOf(day)
      if (option) closeThen(() => onSave(option))
    },
  })
  const tidyUp = () => {
    form.set({ day: '' })
    onClosed()
  }

  const items = options.map(({ day, price }) => ({
    value: `${day}`,
    label: counted(Number(day), 'Day'),
    note: `$${price}`,
  }))
  return (
    <Dialog title="Promote options" visible={visible} onClose={onClose} onClosed={tidyUp}>
      <Column gap={16}>
        <RadioGroup stacked label="Promote options" items={items} {...form.field('day')} />
        <Row gap={8}>
          <AppButton fill label="Save" onPress={form.submit} />
          <AppButton fill kind="secondary" label="Cancel" onPress={onClose} />
        </Row>
      </Column>
    </Dialog>
  )
}
