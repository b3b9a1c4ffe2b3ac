import { dollars } from '@/toolkit/rules/money'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { Spinner } from '@/toolkit/ui/states/Spinner'

interface Props {
  charge: string | undefined
  /** Left out, there is no such row. Null stands for a distance that isn't known. */
  miles?: string | null
  /** They are being worked out. */
  busy: boolean
}

/** What a delivery costs, and how far it goes. */
export const ChargeRows = ({ charge, miles, busy }: Props) => (
  <Column ground="page" radius="field" padX={12} padY={8}>
    {busy ? (
      <Row justify="center" style={{ minHeight: 56 }}>
        <Spinner />
      </Row>
    ) : (
      <>
        <LabelValue label="Delivery Charge" value={dollars(charge ?? 0)} />
        {miles !== undefined && <LabelValue label="Miles" value={`${miles ?? '–'} mi`} />}
      </>
    )}
  </Column>
)
