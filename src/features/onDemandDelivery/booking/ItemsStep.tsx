import { ItemList } from '@/features/delivery/ItemList'
import type { ScreenProps } from '@/navigation/routes'
import { mostItems } from '../rules/bookingRules'
import { StepPage } from './StepPage'
import { useBooking } from './useBooking'

export default function ItemsStep({ navigation }: ScreenProps<'OnDemandDeliveryItems'>) {
  const [draft, change] = useBooking((kept) => kept.ODDDropoffAddress)
  return (
    <StepPage subtitle="ITEMS" hasExit>
      <ItemList
        items={draft.items}
        onChange={(items) => change({ items })}
        limit={mostItems}
        onOpenForm={(params) => navigation.navigate('OnDemandDeliveryItemForm', params)}
        onNext={() => navigation.navigate('OnDemandDeliverySelectDelivery')}
      />
    </StepPage>
  )
}
