import type { ReactNode } from 'react'
import { toast } from '@/core/signals/overlays'
import { useZipLookup } from '@/features/accounts/useZipLookup'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import type { FormField } from '@/toolkit/forms/useForm'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { eventPlace } from '../rules/eventCodes'
import { useEventDraft } from './eventFormSlice'
import type { EventDraft } from './types'

interface Props {
  form: {
    field: <Name extends 'link' | 'address' | 'zipcode'>(name: Name) => FormField<EventDraft[Name]>
    set: (changes: Partial<EventDraft>) => void
  }
  /** The choice between online and in person. Another one empties the fields below it. */
  children: (choose: (type: string) => void) => ReactNode
}

/** Where the event takes place: behind a link, or at an address. */
export function PlaceFields({ form: { field, set }, children }: Props) {
  const { draft, onChange } = useEventDraft()
  const lookup = useZipLookup({
    onPlace: (place) => onChange({ city: place?.city_name ?? '', state: place?.state_name ?? '' }),
    onUnknown: () => {
      set({ zipcode: '' })
      toast('Please enter valid zipcode', { position: 'top' })
    },
  })
  const setZipcode = (zipcode: string) => {
    set({ zipcode })
    lookup.lookUp(zipcode)
  }
  const choose = (type: string) => {
    if (type === draft.type) return
    set({ type, link: '', address: '' })
    setZipcode('')
  }

  return (
    <>
      {children(choose)}
      {draft.type === eventPlace.online && (
        <TextField label="Meeting link" keyboardType="url" autoCapitalize="none" maxLength={500} {...field('link')} />
      )}
      {draft.type === eventPlace.inPerson && (
        <>
          <TextField
            label="Add Location"
            maxLength={300}
            {...field('address')}
            // A typed place is decided.
            onChange={(address) => set({ address, TBD: '' })}
          />
          <ZipcodeField
            busy={lookup.isBusy}
            town={draft.city && `${draft.city}, ${draft.state}`}
            {...field('zipcode')}
            onChange={setZipcode}
            onSubmit={() => lookup.verify(draft.zipcode)}
          />
        </>
      )}
    </>
  )
}
