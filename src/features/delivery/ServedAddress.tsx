import type { ReactNode } from 'react'
import type { FormField } from '@/toolkit/forms/useForm'
import { Text } from '@/toolkit/ui/text/Text'
import { ServedZipField } from './address/ServedZipField'
import { ZipVerdict } from './address/ZipVerdict'
import { ApartmentField } from './ApartmentField'
import { GooglePlacesInput } from './GooglePlacesInput'
import type { useServedZip } from './useServedZip'

type Shown = Pick<FormField<string>, 'value' | 'error'>

interface Props {
  /** Where a form has two addresses: "Pick Up". */
  end?: string
  /** What else may lie outside the drivers' area. */
  origin: 'Seller' | 'Pickup'
  zip: ReturnType<typeof useServedZip>
  isServed: boolean | null
  zipcode: Shown
  address: Shown
  onAddress: (address: string, placeId: string) => void
  apartment: FormField<string>
  /** Further fields, for when there is an address. */
  children: ReactNode
}

/** A door at which the drivers call: its zip code, and once that is served, its address. */
export const ServedAddress = ({
  end,
  origin,
  zip,
  isServed,
  zipcode,
  address,
  onAddress,
  apartment,
  children,
}: Props) => (
  <>
    <ServedZipField end={end} zip={zip} value={zipcode.value} error={zipcode.error} />
    <ZipVerdict isServed={isServed} origin={origin} />
    {isServed && (
      <>
        <GooglePlacesInput
          label={end ? `${end} Address (Select)` : 'Address (Select)'}
          type="geocode"
          town={zip.town}
          {...address}
          onChange={onAddress}
        />
        <ApartmentField {...apartment} />
        {address.value ? children : <Text color="secondary">Enter valid address to continue.</Text>}
      </>
    )}
  </>
)
