import { useState } from 'react'
import { chosenPrice } from '@/features/purchase/rules/choice'
import { offerRules } from '@/features/purchase/rules/offerRules'
import { useForm, type FormField } from '@/toolkit/forms/useForm'
import { dollars } from '@/toolkit/rules/money'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { AmountField } from '@/toolkit/ui/fields/AmountField'
import { Field } from '@/toolkit/ui/fields/Field'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import type { Checkout } from '../rules/checkout'
import { Outlined } from './Outlined'

type Props = FormField<string> & { checkout: Checkout }

/** The amount offered for one piece. What is typed counts at once. */
export function OfferEditor(props: Props) {
  const { value, error } = props
  const [isOpen, setOpen] = useState(false)
  if (isOpen) return <Editing {...props} onClose={() => setOpen(false)} />
  return (
    <Field error={error}>
      <Outlined hasError={!!error} gap={12}>
        <Text variant="title">Your Offer</Text>
        <Text lines={1} style={{ flex: 1 }}>
          {value ? dollars(value) : '$ '}
        </Text>
        <TextLink label="Edit" onPress={() => setOpen(true)} />
      </Outlined>
    </Field>
  )
}

function Editing({
  checkout: { product, purchase },
  value,
  onChange,
  error,
  onClose,
}: Props & { onClose: () => void }) {
  const [earlier] = useState(value)
  const form = useForm({
    draft: { offerAmount: value },
    onChange: ({ offerAmount = '' }) => onChange(offerAmount),
    rules: ({ offerAmount }) => offerRules(offerAmount, product, chosenPrice(product, purchase)),
    toastOptions: { type: 'warning' },
    send: onClose,
  })
  const field = form.field('offerAmount')

  const restore = () => {
    onChange(earlier)
    onClose()
  }

  return (
    <Outlined padY={12}>
      <Column fill gap={8}>
        <Row justify="between">
          <Text variant="title">Your Offer</Text>
          <IconButton icon="x" label="Keep the earlier amount" onPress={restore} />
        </Row>
        <Row gap={12} align="start">
          <Column fill>
            <AmountField
              autoFocus
              hideLabel
              label="Your Offer"
              placeholder="Offer"
              onSubmit={form.submit}
              {...field}
              error={field.error ?? error}
            />
          </Column>
          <Column padY={4}>
            <AppButton label="OK" onPress={form.submit} />
          </Column>
        </Row>
      </Column>
    </Outlined>
  )
}
