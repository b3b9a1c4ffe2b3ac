import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { readUnderLoader, underLoader } from '@/core/signals/underLoader'
import { useFormName } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import type { Order } from '@/features/orderRecord/types'
import { ProductThumb } from '@/features/product/ProductThumb'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import { PhoneField } from '@/toolkit/ui/fields/PhoneField'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Price } from '@/toolkit/ui/text/Price'
import { Text } from '@/toolkit/ui/text/Text'
import { disputeRules, longestDescription, problems } from '../rules/disputeRules'
import { ConfirmDispute } from './ConfirmDispute'
import { sendDispute } from './sendDispute'
import type { Disputed } from './types'

interface Props {
  about: Disputed
  user: UserRecord
  /** Loads the record again, for the page that lies below. */
  reload: () => Promise<unknown>
}

export function DisputeForm({ about, user, reload }: Props) {
  const navigation = useNavigation()
  const from = useFormName()
  const [isConfirming, setConfirming] = useState(false)
  const order = 'order_id' in about ? about : null

  const { values, field, submit, hasChanged } = useForm({
    initial: { email: user.email ?? '', phoneno: '', pro_with_order: '', description: '', contactedSeller: false },
    rules: disputeRules,
    send: () => setConfirming(true),
  })
  useDiscardGuard(hasChanged)

  const [send, isSending] = useSubmit(async () => {
    const { ok } = await underLoader(sendDispute(about, user.first_name, values, from))
    if (!ok) return
    await readUnderLoader(reload)
    navigation.goBack()
    toast('Dispute sent successfully.', { type: 'success' })
  })

  return (
    <>
      <KeyboardPage footer={<FormBar label="REVIEW" disabled={isSending} onPress={submit} />}>
        {order && <DisputedProduct order={order} />}
        <EmailField label="Contact Email" {...field('email')} />
        <PhoneField label="Mobile number" placeholder="123-123-1234" {...field('phoneno')} />
        <SelectField label="Select Problem" items={problems} {...field('pro_with_order')} />
        <TextField label="Description" multiline lines={4} maxLength={longestDescription} {...field('description')} />
        {order && (
          <Switch
            label="Already contacted seller to resolve the issue ?"
            help="Please try to resolve with seller before Dispute submission."
            {...field('contactedSeller')}
          />
        )}
      </KeyboardPage>

      <ConfirmDispute
        visible={isConfirming}
        onClose={() => setConfirming(false)}
        about={about}
        name={user.first_name}
        draft={values}
        onSend={send}
      />
    </>
  )
}

function DisputedProduct({ order: { product, item_cost, order_no } }: { order: Order }) {
  const navigation = useNavigation()
  if (!product) return null
  const { product_id, name, media } = product

  return (
    <Row gap={12} align="stretch" style={{ marginBottom: 4 }}>
      <Touch label={`Open ${name}`} onPress={() => navigation.navigate('productDetail', { product_id })}>
        <ProductThumb media={media} size={96} />
      </Touch>
      <Column fill gap={8} justify="between">
        <Column>
          <Text variant="heading" weight="semiBold" lines={2}>
            {name}
          </Text>
          <Price amount={item_cost} />
        </Column>
        <Row wrap ground="page" radius="field" gap={4} padX={12} padY={10}>
          <Text variant="title">Order Number:</Text>
          <Text variant="title">{order_no}</Text>
        </Row>
      </Column>
    </Row>
  )
}
