import type { ReactNode } from 'react'
import type { ZipcodePlace } from '@/features/accounts/types'
import { OptionsAndNote } from '@/features/delivery/OptionsAndNote'
import { doorRules } from '@/features/delivery/rules/addresses'
import { ServedAddress } from '@/features/delivery/ServedAddress'
import { useFreshOptions } from '@/features/delivery/useFreshOptions'
import type { useForm } from '@/toolkit/forms/useForm'
import type { BookingDraft, End } from '../types'

const ends = {
  Pickup: { name: 'Pick Up', title: 'Pick Up', apartment: 'ODDPickupAppartment' },
  Dropoff: { name: 'Drop off', title: 'Drop Off', apartment: 'ODDAppartment' },
} as const

export const rulesOfEnd = (end: End, draft: BookingDraft) =>
  doorRules<keyof BookingDraft>({
    zipcode: [draft[`ODD${end}Zipcode`], `ODD${end}Zipcode`],
    isServed: draft[`ODD${end}ZipcodeVerified`],
    address: [draft[`ODD${end}Address`], `ODD${end}Address`],
  })

interface Props {
  end: End
  form: ReturnType<typeof useForm<BookingDraft>>
  /** Takes what a request has found out. Unlike an edit, that leaves the form's problem standing. */
  change: (changes: Partial<BookingDraft>) => void
  /** What else goes when the zip code is edited. */
  resets: Partial<BookingDraft>
  onTown?: (town: ZipcodePlace) => void
  /** Further fields, for when there is an address. */
  aboveOptions?: ReactNode
  belowOptions?: ReactNode
}

/** One end of the delivery: its zip code, then its address, then what the driver has to know about it. */
export function DoorFields({ end, form, change, resets, onTown, aboveOptions, belowOptions }: Props) {
  const { name, title, apartment } = ends[end]
  const draft = form.values
  const address = (text: string, placeId: string) => ({
    [`ODD${end}Address`]: text,
    [`ODD${end}AddressPlaceId`]: placeId,
  })

  const changeZipcode = (code: string) =>
    form.set({ [`ODD${end}Zipcode`]: code, [`ODD${end}ZipcodeVerified`]: null, ...address('', ''), ...resets })

  const isLoadingOptions = useFreshOptions(!draft[`ODD${end}SelectedOptions`].length, (options) =>
    change({
      ODDPickupSelectedOptions: options,
      ODDDropoffSelectedOptions: options,
    }),
  )

  return (
    <ServedAddress
      end={name}
      origin="Pickup"
      from={end === 'Dropoff' ? draft.ODDPickupZipcode : undefined}
      zipcode={{ ...form.field(`ODD${end}Zipcode`), onChange: changeZipcode }}
      isServed={draft[`ODD${end}ZipcodeVerified`]}
      onVerdict={(verdict) => change({ [`ODD${end}ZipcodeVerified`]: verdict })}
      onTown={onTown}
      address={form.field(`ODD${end}Address`)}
      onAddress={(text, placeId) => form.set(address(text, placeId))}
      apartment={form.field(apartment)}
    >
      {aboveOptions}
      <OptionsAndNote
        end={title}
        isLoading={isLoadingOptions}
        options={form.field(`ODD${end}SelectedOptions`)}
        note={form.field(`ODD${end}Describe`)}
      />
      {belowOptions}
    </ServedAddress>
  )
}
