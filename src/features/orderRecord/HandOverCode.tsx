import { CodeRow } from './CodeRow'
import { handOverOf } from './rules/orderRules'
import type { Order, Role } from './types'

/** The row that shows a party's code, while there is somebody to show it to. */
export function HandOverCode({ order, role }: { order: Order; role: Role }) {
  const handOver = handOverOf(order, role)
  const [code, picture] =
    role === 'seller' ? [order.seller_code, order.dropff_qrcode] : [order.buyer_code, order.pickup_qrcode]
  if (!handOver || !code) return null
  return <CodeRow label={`Your ${handOver} QR code`} title={`${handOver} Code`} code={code} picture={picture} />
}
