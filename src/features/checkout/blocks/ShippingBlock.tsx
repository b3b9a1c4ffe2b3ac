import { useNavigation } from '@react-navigation/native'
import type { ShippingAddress } from '@/features/purchase/types'
import { locationOf } from '@/features/shipping/rules/addresses'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Field, type FieldNotes } from '@/toolkit/ui/fields/Field'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { isComplete } from '../rules/destination'
import { AddressBox } from './AddressBox'
import { Outlined } from './Outlined'

interface Props extends Pick<FieldNotes, 'error'> {
  address: ShippingAddress
  fromOffer: boolean
  /** Lets a complete address be changed. */
  isEditable?: boolean
}

/** Where the parcel goes, or the way to say so. */
export function ShippingBlock({ address, fromOffer, isEditable, error }: Props) {
  const navigation = useNavigation()
  const open = () => navigation.navigate('addShippingDetails', { fromOffer })
  const box = { title: 'Shipping Address', name: address.name, address: `${locationOf(address)} - ${address.zipcode}` }

  return (
    <Field error={error}>
      {!isComplete(address) ? (
        <Touch label="Add shipping address" onPress={open}>
          <Outlined hasError={!!error}>
            <Icon name="map-pin" size={20} />
            <Text variant="title" style={{ flex: 1 }}>
              Shipping to <Text>( Required )</Text>
            </Text>
            <Text variant="title" color="action">
              Add
            </Text>
          </Outlined>
        </Touch>
      ) : isEditable ? (
        <Touch onPress={open}>
          <AddressBox {...box} right={<Icon name="chevron-right" size={18} color="placeholder" />} />
        </Touch>
      ) : (
        <AddressBox {...box} />
      )}
    </Field>
  )
}
