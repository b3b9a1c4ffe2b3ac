import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import type { ZipcodePlace } from '@/features/accounts/types'
import { suggestAddresses, type AddressSuggestion } from '@/toolkit/outside/places'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { addressInOtherTown, liesIn } from './rules/addresses'
import { SuggestionRow } from './suggestions/SuggestionRow'
import { useSuggestions } from './suggestions/useSuggestions'

interface Props {
  label: string
  /** As in other fields. */
  placeholder?: string
  hideLabel?: boolean
  /** The address that was accepted, or nothing. */
  value: string
  /** Gets both empty as soon as anything is typed. */
  onChange: (address: string, placeId: string) => void
  /** Where the address has to lie. Until that is known, none is accepted. */
  town: Pick<ZipcodePlace, 'city_name' | 'state_name'> | null
  /** What the map service is to suggest. */
  type?: 'address' | 'geocode'
  error?: FieldError
  help?: string
}

/** An address that can only be chosen from the map service's suggestions. */
export function GooglePlacesInput({ value, onChange, town, type = 'address', ...field }: Props) {
  const [typed, setTyped] = useState('')
  // A house number alone says nothing yet.
  const asked = !value && typed.includes(' ') ? typed : null
  const suggestions = useSuggestions(asked, (text) => suggestAddresses(text, type))

  const edit = (text: string) => {
    setTyped(text)
    onChange('', '')
  }

  const choose = ({ description, place_id }: AddressSuggestion) => {
    const isInTown = town && liesIn(description, town)
    if (isInTown === null) return
    if (!isInTown) return toast(addressInOtherTown, { duration: 3000 })
    setTyped('')
    onChange(description, place_id)
  }

  return (
    <Column>
      <TextField {...field} autoCorrect={false} value={value || typed} onChange={edit} />
      {suggestions.map((one) => (
        <SuggestionRow key={one.place_id} icon="map-pin" text={one.description} onPress={() => choose(one)} />
      ))}
    </Column>
  )
}
