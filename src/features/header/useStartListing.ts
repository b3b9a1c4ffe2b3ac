import { getUserProfile } from '@/core/session/getUserProfile'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useStartCreating } from './useStartCreating'
import { useStartNew } from './useStartNew'

/** The two ways to the listing form: straight, or after asking the server whether the person may sell. */
export function useStartListing() {
  const startNew = useStartNew()
  const startCreating = useStartCreating()

  const open = () => startNew('listing')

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
