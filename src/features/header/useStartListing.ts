import { useNavigation } from '@react-navigation/native'
import { getUserProfile } from '@/core/session/getUserProfile'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { slot } from '@/core/slots'
import { useAppDispatch } from '@/core/store/hooks'
import type { AppDispatch } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { useStartCreating } from './useStartCreating'

declare module '@/core/slots' {
  interface Slots {
    /** Opens the listing form with an empty draft. */
    startListing: (navigation: Opener) => (dispatch: AppDispatch) => void
  }
}

/** The two ways to the listing form: straight, or after asking the server whether the person may sell. */
export function useStartListing() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const startCreating = useStartCreating()

  const open = () => slot('startListing').forEach((start) => dispatch(start(navigation)))

  const checkSeller = async () => {
    const { data } = await underLoader(getUserProfile())
    if (data?.seller_status === '1') {
      open()
    } else if (data?.seller_status === '0') {
      toast('Your seller account is blocked. Please contact Vicinora Customer Care.', { duration: 5000 })
    }
  }
  return {
    openForm: () => startCreating(open),
    openFormIfAllowed: () => startCreating(() => void checkSeller()),
  }
}
