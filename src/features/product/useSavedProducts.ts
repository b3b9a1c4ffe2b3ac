import { useAppDispatch, useUser } from '@/core/store/hooks'
import { useList } from '@/toolkit/lists/useList'
import { productKind } from './productKind'
import { loadWishlist } from './wishlist'

/** The products on the wishlist, for a `List`. */
export function useSavedProducts() {
  const dispatch = useAppDispatch()
  return useList({
    key: useUser() && 'saved products',
    kind: productKind,
    load: () => dispatch(loadWishlist()),
    read: (product) => ({ ...product, saved: true }),
    only: (product) => product.saved,
  })
}
