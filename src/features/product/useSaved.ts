import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useChanged } from '@/core/store/useChanged'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { savedMarks, setSaved, useWishlist } from './wishlist'

/** The state and the action of a product's bookmark or heart. A guest's press opens the login. */
export function useSaved(product_id: string) {
  useWishlist()
  const dispatch = useAppDispatch()
  const requireLogin = useRequireLogin()
  const isListed = useAppSelector((state) => state.wishlist.wishlistProductIds.includes(product_id))
  const { saved } = useChanged(savedMarks, { product_id, saved: isListed })

  return {
    isSaved: saved,
    label: saved ? 'Remove from saved' : 'Save',
    toggle: () => requireLogin(() => void dispatch(setSaved(product_id, !saved))),
  }
}
