import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Text } from '@/toolkit/ui/text/Text'
import { problemText } from '../rules/disputeRules'
import type { Disputed, DisputeDraft } from './types'

interface Props {
  visible: boolean
  onClose: () => void
  about: Disputed
  name: string
  draft: DisputeDraft
  /** Called once the dialog has closed. */
  onSend: () => void
}

/** Shows the whole dispute before it is sent. */
export function ConfirmDispute({ visible, onClose, about, name, draft, onSend }: Props) {
  const { closeThen, onClosed } = useCloseThen(onClose)
  const order = 'order_id' in about ? about : null

  return (
    <Dialog visible={visible} onClose={onClose} onClosed={onClosed} title="Dispute Order">
      <Column gap={16}>
        <Column gap={8}>
          <Line label="Customer name" value={name} />
          <Line label="Email" value={draft.email} />
          {order?.product && <Line label="Product" value={order.product.name} />}
          <Line label="Order number" value={about.order_no} />
          <Line label="Mobile number" value={draft.phoneno} />
          <Line label="Problem with order" value={problemText(draft.pro_with_order)} />
          <Line label="Description" value={draft.description} />
          {order && <Line label="Already contacted seller" value={draft.contactedSeller ? 'YES' : 'NO'} />}
        </Column>
        <AppButton label="SEND" onPress={() => closeThen(onSend)} />
      </Column>
    </Dialog>
  )
}

const Line = ({ label, value }: { label: string; value: string }) => (
  <Column>
    <Text weight="bold">{label}</Text>
    <Text>{value}</Text>
  </Column>
)
