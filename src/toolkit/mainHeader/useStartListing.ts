import { useNavigation } from '@react-navigation/native'
import { authApi } from '@/core/endpoints'
import { toast } from '@/core/overlays'
import { post } from '@/core/post'
import type { UserRecord } from '@/core/types'
import { underLoader } from '@/core/underLoader'
import { useStartCreating } from './useStartCreating'

const getUserProfile = post<UserRecord>(authApi.GET_PROFILE)

/** Lets people who may sell list a product. */
export function useStartListing() {
  const navigation = useNavigation()
  const startCreating = useStartCreating()

  const checkSeller = async () => {
    const { ok, data } = await underLoader(getUserProfile())
    if (!ok) return
    if (data?.seller_status === '1') navigation.navigate('addDetail1')
    else if (data?.seller_status === '0') {
      toast('Your seller account is blocked. Please contact Vicinora Customer Care.', { duration: 5000 })
    }
  }
  return () => startCreating(() => void checkSeller())
}
