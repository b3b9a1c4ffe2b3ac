import type { HomeDeliveryDraft } from '@/features/shipping/types'
import { AddressBox } from './AddressBox'

export function HomeDeliveryBlock({ address }: { address: HomeDeliveryDraft }) {
  const { addressLine1, addressLine2, city, state } = address
  const street = [addressLine1, addressLine2].filter(Boolean).join(', ')
  return <AddressBox title="Home Delivery" address={`${street}, \n${city}, ${state}`} />
}
