import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useChanged } from '@/core/store/useChanged'
import { useSaveButton } from '@/toolkit/screens/useSaveButton'
import { savedMarks, setSaved, useWishlist } from './wishlist'

/** For the bookmark or heart of a product. A list says which one it is `about`. */
export function useSaved(product_id: string, about?: string) {
  useWishlist()
  const dispatch = useAppDispatch()
  const isListed = useAppSelector((state) => state.wishlist.wishlistProductIds.includes(product_id))
  const { saved } = useChanged(savedMarks, { product_id, saved: isListed })

  return useSaveButton(saved, (on) => void dispatch(setSaved(product_id, on)), { about })
}
