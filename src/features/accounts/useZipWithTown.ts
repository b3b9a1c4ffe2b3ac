import { toast } from '@/core/signals/overlays'
import { useZipLookup } from './useZipLookup'

interface Draft {
  setZipcode: (zipcode: string) => void
  setTown: (town: { city: string; state: string }) => void
}

/** `useZipLookup` for a draft that holds a zip code and its town. An unknown code is told and emptied. */
export function useZipWithTown({ setZipcode, setTown }: Draft) {
  const lookup = useZipLookup({
    onPlace: (place) => setTown({ city: place?.city_name ?? '', state: place?.state_name ?? '' }),
    onUnknown: () => {
      setZipcode('')
      toast('Please enter valid zipcode', { position: 'top' })
    },
  })
  return {
    isBusy: lookup.isBusy,
    verify: lookup.verify,
    /** Changes the code, also where the form empties it. */
    change: (zipcode: string) => {
      setZipcode(zipcode)
      lookup.lookUp(zipcode)
    },
  }
}
