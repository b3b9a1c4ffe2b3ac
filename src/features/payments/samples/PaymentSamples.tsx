import { useState } from 'react'
import { Group } from '@/toolkit/samples/Group'
import { sheetFor } from '../askApplePay'
import { PaymentRow } from '../PaymentRow'
import type { PaymentMeans } from '../types'

export default function PaymentSamples() {
  const [means, setMeans] = useState<PaymentMeans>()
  return (
    <Group title="PaymentRow">
      <PaymentRow value={means} onChange={setMeans} applePay={sheetFor('Hand-thrown teapot', 38)} />
    </Group>
  )
}
