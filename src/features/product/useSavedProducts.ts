import { useAppDispatch, useUser } from '@/core/store/hooks'
import { useList } from '@/toolkit/lists/useList'
import { products } from './products'
import { loadWishlist } from './wishlist'

/** The products on the wishlist, for a `List`. */
export function useSavedProducts() {
  const dispatch = useAppDispatch()
  return useList({
    key: useUser() && 'saved products',
    kind: products,
    load: () => dispatch(loadWishlist()),
    read: (product) => ({ ...product, saved: true }),
    only: (product) => product.saved,
  })
}
