import type { PaidCategory } from '@/features/boost/rules'
import { uploadAddress } from '../../http/files'

interface Category extends PaidCategory {
  category_id: string
  category_name: string
  image: string
}

/** A category under one of the `categoryMarks`. With a price, that is what it costs to post there. */
export const category = (category_id: string, category_name: string, mark: string, price?: string): Category => ({
  category_id,
  category_name,
  image: uploadAddress(mark),
  paid_listing: price ? '1' : '0',
  listing_price: price ?? '0.00',
})
