import { productApi } from '@/core/api/endpoints'
import type { ProductRow, ProductVariant } from '@/features/product/types'
import { constTypes } from '@/toolkit/rules/vocabulary'
import { refuse } from '../../api/answers'
import { anyone } from '../../api/endpoints'
import { id } from '../../api/fields'
import { uploadAddress } from '../../http/files'
import type { Database } from '../../storage/database'
import { vendorRecords } from '../delivery/vendors'
import { categoryName, conditions } from './categoryTree'

export interface Product {
  product_id: string
  user_id: string
  name: string
  description: string
  /** Joined by commas. */
  tags: string
  price: string
  quantity: string
  product_status: string
  category_id: string
  sub_category_id: string
  child_category_id: string
  pro_condition_id: string
  /** Names of the pictures and videos in the uploads, the first one is shown in lists. */
  media: string[]
  video_thumbs: string[]
  new_variants: ProductVariant[]
  ship_nationwise: string
  /** Where it can be picked up. */
  vendor_ids: string[]
  locally_made: string
  /** Empty when the seller takes no offers. */
  min_offer_amount: string
  zipcode: string
  phase: string
  created_at: string
}

/** Lists are kept as their JSON text; no variants as an empty one. */
export interface StoredProduct extends Omit<Product, 'media' | 'video_thumbs' | 'new_variants' | 'vendor_ids'> {
  media: string
  video_thumbs: string
  new_variants: string
  vendor_ids: string
}

/** The words of a text as they are searched: without case, accents and marks. */
export const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\p{M}'’]/gu, '')
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean)

const cents = (amount: string) => Math.round(Number(amount) * 100)

/** Adds a product, with what the lists sort and search by. */
export function insertProduct(
  db: Database,
  product: Partial<Product> & Pick<Product, 'product_id' | 'name' | 'price'>,
) {
  const { media = [], video_thumbs = [], new_variants = [], vendor_ids = [], ...fields } = product
  const { name, tags = '', category_id, sub_category_id, child_category_id } = product
  const words = [name, tags, ...[category_id, sub_category_id, child_category_id].map(categoryName)]
  db.insert('product', {
    ...fields,
    media: JSON.stringify(media),
    video_thumbs: JSON.stringify(video_thumbs),
    new_variants: new_variants.length ? JSON.stringify(new_variants) : '',
    vendor_ids: JSON.stringify(vendor_ids),
    lowest_cents: Math.min(...(new_variants.length ? new_variants : [product]).map(({ price }) => cents(price))),
    // Each word follows a blank, so that a search can ask for its beginning.
    search_text: ` ${wordsOf(words.join(' ')).join(' ')}`,
  })
}

function withoutIds(variants: string) {
  const stored = JSON.parse(variants) as ProductVariant[]
  return JSON.stringify(stored.map(({ fields, quantity, price }) => ({ fields, quantity, price })))
}

type Vendors = ReturnType<typeof vendorRecords>

/** A product as lists have it. */
export function productRow(product: StoredProduct, vendors: Vendors): ProductRow {
  const media = (JSON.parse(product.media) as string[]).map(uploadAddress)
  const thumbs = (JSON.parse(product.video_thumbs) as string[]).map((name) => ({ video_thumb: uploadAddress(name) }))
  const points = (JSON.parse(product.vendor_ids) as string[]).map((id) => vendors.get(id)).filter(Boolean)
  const { new_variants, category_id, sub_category_id, child_category_id } = product
  return {
    prodict_id: product.product_id,
    user_id: product.user_id,
    name: product.name,
    price: product.price,
    quantity: product.quantity,
    product_status: product.product_status,
    category_id,
    category_name: categoryName(category_id),
    sub_category_id,
    sub_category_name: categoryName(sub_category_id),
    child_category_id,
    child_category_name: categoryName(child_category_id),
    image: media[0] ?? '',
    path_images: media,
    video_thumb: thumbs.length ? JSON.stringify(thumbs) : '',
    shipping: product.ship_nationwise,
    shipping_icon: '',
    dropoff: points.length ? '1' : '0',
    dropoff_location: points.length ? JSON.stringify(points) : '',
    vicinora_icon: '',
    variants: new_variants && withoutIds(new_variants),
    new_variants,
    variants_type: new_variants && 'new',
    zipcode: product.zipcode,
  }
}

const { Pending, Reject } = constTypes.productSetStatus

/** The SQL condition for products that others than their seller may see. */
export const isShown = `product_status NOT IN ('${Pending}', '${Reject}')`

export const productEndpoints = [
  anyone(productApi.PRODUCT_CONDITION, {}, () => conditions),

  anyone(productApi.PRODUCT_DETAIL, { product_id: id }, ({ db, fields, user }) => {
    const product = db.get<StoredProduct>(
      `SELECT * FROM product WHERE product_id = ? AND (${isShown} OR user_id = ?)`,
      fields.product_id,
      user?.user_id ?? '',
    )
    if (!product) throw refuse('This listing is no longer available.')
    const { prodict_id, ...details } = productRow(product, vendorRecords(db))
    return { ...details, product_id: prodict_id }
  }),
]
