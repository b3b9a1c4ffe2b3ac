import { dollars } from '@/toolkit/rules/money'
import { Column } from '@/toolkit/ui/layout/Box'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'

/** What a delivery costs, and how far it goes unless `miles` is left out. Null stands for a distance that isn't known. */
export const ChargeRows = ({ charge, miles }: { charge: string | undefined; miles?: string | null }) => (
  <Column ground="page" radius="field" padX={12} padY={8}>
    <LabelValue label="Delivery Charge" value={dollars(charge ?? 0)} />
    {miles !== undefined && <LabelValue label="Miles" value={`${miles ?? '–'} mi`} />}
  </Column>
)
