import { getUserProfile } from '@/core/session/getUserProfile'
import { toast } from '@/core/signals/overlays'
import { readUnderLoader } from '@/core/signals/underLoader'
import { RootNavigation } from '@/navigation/RootNavigation'
import { useStartCreating } from './useStartCreating'

/**
 * The two ways to the listing form: straight, or after asking the server whether the person may sell. What is listed may begin
 * in a community.
 */
export function useStartListing(communityId?: string) {
  const startCreating = useStartCreating()

  const open = () => RootNavigation.push('addDetail1', communityId ? { communityId } : undefined)

  const checkSeller = async () => {
    const status = (await readUnderLoader(getUserProfile))?.data?.seller_status
    if (status === '1') {
      open()
    } else if (status === '0') {
      toast('Your seller account is blocked. Please contact Vicinora Customer Care.', { duration: 5000 })
    }
  }
  return {
    openForm: () => startCreating(open),
    openFormIfAllowed: () => startCreating(() => void checkSeller()),
  }
}
