import { getD2DExtraCharges } from '@/features/delivery/requests'
import type { ExtraChargeRecord } from '@/features/delivery/types'
import { dollars } from '@/toolkit/rules/money'
import { useRequest } from '@/toolkit/screens/useRequest'
import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { extraChargeSums } from './rules/extraChargeSums'
import { EXTRA_CHARGE_TYPE } from './rules/orderCodes'

interface Props {
  of: { order_id: string } | { delivery_order_id: string }
  isSeller?: boolean
  /** The `loadedAt` of the page's record: the charges are asked for again with it. */
  version: number
}

/** What a driver has charged or given back on the way. It asks for that itself, and draws nothing if there is none. */
export function ExtraChargesCard({ of, isSeller, version }: Props) {
  const ask = () => getD2DExtraCharges({ ...of, type: isSeller ? '2' : '3' })
  const entries = useRequest(ask, JSON.stringify(of), { version }).data?.extra_charge
  if (!Array.isArray(entries) || entries.length === 0) return null

  const { charge, refund } = extraChargeSums(entries)
  return (
    <Card pad={edge} gap={12}>
      <Heading>Extra Charge(s) & Refund(s)</Heading>
      {entries.map((entry, place) => (
        <Entry key={place} entry={entry} />
      ))}
      <Divider />
      <Column gap={4}>
        {charge !== 0 && <Text variant="title">{`Extra Charged : ${dollars(charge)}`}</Text>}
        {refund !== 0 && <Text variant="title">{`Refunded : ${dollars(refund)}`}</Text>}
      </Column>
    </Card>
  )
}

const Entry = ({ entry: { type, reject_reason, extra_charge, note_for_customer } }: { entry: ExtraChargeRecord }) => (
  <Column gap={2}>
    <Row align="start" justify="between" gap={16}>
      <Text weight="bold" style={{ flexShrink: 1, textTransform: 'capitalize' }}>
        {reject_reason}
      </Text>
      <Text variant="title" color={String(type) === EXTRA_CHARGE_TYPE.REFUND ? 'good' : 'error'}>
        {dollars(extra_charge)}
      </Text>
    </Row>
    {note_for_customer ? <Text variant="note" color="secondary">{`Note : ${note_for_customer}`}</Text> : null}
  </Column>
)
