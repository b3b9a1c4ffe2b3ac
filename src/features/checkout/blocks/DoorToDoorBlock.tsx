import { addressLine } from '@/features/delivery/rules/addresses'
import { timingTexts, toTiming } from '@/features/delivery/rules/timings'
import type { BuyerDraft } from '@/features/doorToDoor/types'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { AddressBox } from './AddressBox'

/** Where the driver brings it, and the times from which the seller chooses. */
export function DoorToDoorBlock({ draft }: { draft: BuyerDraft }) {
  const address = addressLine(draft.D2DAppartment, draft.D2DAddress, draft.D2DZipcode)
  return (
    <>
      <AddressBox title="Address" address={address} />
      <Column gap={4} padX={16} padY={12} radius="card" ground="page">
        <Text variant="title">Timings</Text>
        {draft.times.map((slot) => {
          const { date, time } = timingTexts(toTiming(slot))
          return (
            <Row key={slot.time} justify="between" gap={16}>
              <Text color="secondary">{date}</Text>
              <Text>{time}</Text>
            </Row>
          )
        })}
      </Column>
    </>
  )
}
