import { useState } from 'react'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { Text } from '@/toolkit/ui/text/Text'
import { handOverOf } from './rules/orderRules'
import type { Order, Role } from './types'

/** The row that shows a party's code, while there is somebody to show it to. */
export function HandOverCode({ order, role }: { order: Order; role: Role }) {
  const [isOpen, setOpen] = useState(false)
  const handOver = handOverOf(order, role)
  const [code, picture] =
    role === 'seller' ? [order.seller_code, order.dropff_qrcode] : [order.buyer_code, order.pickup_qrcode]
  if (!handOver || !code) return null

  return (
    <Column style={{ marginBottom: -12 }}>
      <Divider />
      <ListRow icon="qrcode" title={`Your ${handOver} QR code`} onPress={() => setOpen(true)} />
      <Dialog title={`${handOver} Code`} visible={isOpen} onClose={() => setOpen(false)}>
        <Column align="center" gap={12} padY={12}>
          <AppImage source={picture} label="QR code" style={{ width: 150, height: 150 }} />
          <Text variant="display" selectable>
            {code}
          </Text>
        </Column>
      </Dialog>
    </Column>
  )
}
