import { alert } from '@/core/signals/overlays'
import { useSettings } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'

const offer = () =>
  alert('Truck Delivery', 'Get On Demand Delivery with few simple steps. \n\nPress OK to continue.', [
    { text: 'OK', onClick: () => RootNavigation.navigate('OnDemandDeliveryAddress') },
    { text: 'LATER' },
  ])

/** The way to book a driver for anything, while that is offered. For the `extra` of the main header. */
export function OnDemandDeliveryButton() {
  const isOffered = useSettings()?.hasOnDemandDelivery
  return isOffered && <IconButton icon="truck" size={24} color="action" label="Truck Delivery" onPress={offer} />
}
