import type { ReactNode } from 'react'
import { useZipWithTown } from '@/features/accounts/useZipWithTown'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import type { FormField } from '@/toolkit/forms/useForm'
import { addressText } from '@/toolkit/rules/addressText'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { eventPlace } from '../rules/eventCodes'
import { useEventDraft } from './eventFormSlice'
import type { EventDraft } from './types'

interface Props {
  form: {
    field: <Name extends 'link' | 'address' | 'zipcode' | 'city'>(name: Name) => FormField<EventDraft[Name]>
    set: (changes: Partial<EventDraft>) => void
  }
  /** The choice between online and in person. Another one empties the fields below it. */
  children: (choose: (type: string) => void) => ReactNode
}

/** Where the event takes place: behind a link, or at an address. */
export function PlaceFields({ form: { field, set }, children }: Props) {
  const { draft, fill } = useEventDraft()
  /** The name of the place was that of the old address. */
  const move = (changes: Partial<EventDraft>) => set({ ...changes, venue_name: '' })
  const zip = useZipWithTown({ setZipcode: (zipcode) => move({ zipcode }), setTown: fill })
  const choose = (type: string) => {
    if (type === draft.type) return
    set({ type, link: '', address: '' })
    zip.change('')
  }

  return (
    <>
      {children(choose)}
      {draft.type === eventPlace.online && <LinkField label="Meeting link" maxLength={500} {...field('link')} />}
      {draft.type === eventPlace.inPerson && (
        <>
          <TextField
            label="Add Location"
            maxLength={300}
            {...field('address')}
            // A typed place is decided.
            onChange={(address) => move({ address, isUndecided: false })}
          />
          <ZipcodeField
            busy={zip.isBusy}
            town={addressText([draft.city, draft.state])}
            {...field('zipcode')}
            error={field('zipcode').error ?? field('city').error}
            onChange={zip.change}
            onSubmit={() => zip.verify(draft.zipcode)}
          />
        </>
      )}
    </>
  )
}
