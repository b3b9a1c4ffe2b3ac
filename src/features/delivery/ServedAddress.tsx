import type { ReactNode } from 'react'
import type { ZipcodePlace } from '@/features/accounts/types'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import type { FormField } from '@/toolkit/forms/useForm'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Text } from '@/toolkit/ui/text/Text'
import { ZipVerdict } from './ZipVerdict'
import { ApartmentField } from './ApartmentField'
import { GooglePlacesInput } from './GooglePlacesInput'
import { useServedZip } from './useServedZip'

interface Props {
  /** Where a form has two addresses: "Pick Up". */
  end?: string
  /** What else may lie outside the drivers' area. */
  origin: 'Seller' | 'Pickup'
  /** For a drop-off: the zip code of the pick-up, which has to be served too. */
  from?: string
  /** Its change takes all that was known of the old code with it, the address included. */
  zipcode: FormField<string>
  /** Null until the code has been checked. */
  isServed: boolean | null
  onVerdict: (isServed: boolean) => void
  onTown?: (town: ZipcodePlace) => void
  address: Pick<FormField<string>, 'value' | 'error'>
  onAddress: (address: string, placeId: string) => void
  apartment: FormField<string>
  /** Further fields, for when there is an address. */
  children: ReactNode
}

/** A door at which the drivers call: its zip code, and once that is served, its address. */
export function ServedAddress(props: Props) {
  const { end, origin, from, zipcode, isServed, onVerdict, onTown, address, onAddress, apartment, children } = props
  const named = (text: string) => (end ? `${end} ${text}` : text)
  const { town, isChecking, edit, check } = useServedZip({
    zipcode: zipcode.value,
    isServed,
    from,
    onEdit: zipcode.onChange,
    onVerdict,
    onTown,
  })
  return (
    <>
      <ZipcodeField
        label={named('Zipcode')}
        help={town ? named(`State - ${town.state_name}`) : undefined}
        {...zipcode}
        onChange={edit}
        onSubmit={() => void check()}
      />
      {isChecking ? <Spinner /> : <ZipVerdict isServed={isServed} origin={origin} />}
      {isServed && (
        <>
          <GooglePlacesInput
            label={named('Address (Select)')}
            type="geocode"
            town={town}
            {...address}
            onChange={onAddress}
          />
          <ApartmentField {...apartment} />
          {address.value ? children : <Text color="secondary">Enter valid address to continue.</Text>}
        </>
      )}
    </>
  )
}
