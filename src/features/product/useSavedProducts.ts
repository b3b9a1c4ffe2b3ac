import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import type { ListContent } from '@/toolkit/lists/List'
import { useRequest } from '@/toolkit/screens/useRequest'
import { products } from './products'
import type { Product } from './types'
import { loadWishlist } from './wishlist'

/** The products on the wishlist, for a `List`. Those that are known already show until they have loaded again. */
export function useSavedProducts(): ListContent<Product> {
  const dispatch = useAppDispatch()
  const user = useUser()
  const rows = useAppSelector((state) => state.wishlist.wishlist)
  // One of the user's own may be among them, and may be deleted on its page.
  const version = useAppSelector((state) => state.records.removedAt[products.name])
  const request = useRequest(() => dispatch(loadWishlist()), user && 'saved products', { version })
  return { ...request, kind: products, rows }
}
