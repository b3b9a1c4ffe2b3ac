import { useAppDispatch } from '@/core/store/hooks'
import { ItemForm } from '@/features/delivery/ItemForm'
import type { DeliveryItem } from '@/features/delivery/types'
import type { ScreenProps } from '@/navigation/routes'
import { mostItems } from '../rules/bookingRules'
import { keepPhotos } from './keepPhotos'
import { useBooking } from './useBooking'

export default function ItemFormStep({ route }: ScreenProps<'OnDemandDeliveryItemForm'>) {
  const dispatch = useAppDispatch()
  const [draft, change] = useBooking((kept) => kept.ODDDropoffAddress)
  const save = (items: DeliveryItem[]) => {
    change({ items })
    void dispatch(keepPhotos)
  }
  return <ItemForm items={draft.items} onChange={save} limit={mostItems} index={route.params?.index} />
}
