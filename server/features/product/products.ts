import type { AttributeValue, CarrierRecord, OldVariants, ProductRow, ProductVariant } from '@/features/product/types'
import { parseJSONList } from '@/toolkit/rules/json'
import { toCents } from '@/toolkit/rules/money'
import { pick } from '@/toolkit/rules/pick'
import type { Database } from '../../storage/database'
import { searchText } from '../../storage/searchWords'
import { mediaFields } from '../content/media'
import type { StoredSchedule } from '../content/schedule'
import type { vendorRecords } from '../delivery/vendors'
import { categoryName } from './categoryTree'

export interface Product extends StoredSchedule {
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
  old_variants: OldVariants[]
  sub_attribute: AttributeValue[]
  ship_nationwise: string
  /** The flat price of a listing that doesn't ship by carrier. */
  shipping: string
  shipping_free: string
  /** The parcel, and where it is sent from. */
  carrier?: CarrierRecord
  /** Where it can be picked up. */
  vendor_ids: string[]
  truck_delivery: string
  delivery_price: string
  vicinora_d_to_d: string
  car_delivery_price: string
  d2d_address: string
  d2d_place_id: string
  d2d_apartment_no: string
  d2d_description: string
  d2d_preferred_timing: string
  /** JSON text, as the listing sent it. */
  d2d_options: string
  /** These two are set by Vicinora, never by a form. */
  helper_allowed: string
  max_order_d2d: string
  locally_made: string
  /** The payment of its category's fee. Empty if none was paid. */
  paid_id: string
  /** Empty when the seller takes no offers. */
  min_offer_amount: string
  /** If empty, the town of the zip code is told. */
  location: string
  zipcode: string
  phase: string
  created_at: string
  deleted_at: string | null
}

type Nested = 'media' | 'video_thumbs' | 'new_variants' | 'old_variants' | 'sub_attribute' | 'carrier' | 'vendor_ids'

/** Lists and records are kept as their JSON text. Without variants, attributes or a carrier, that text is empty. */
export type StoredProduct = Omit<Product, Nested> & Record<Nested, string>

const jsonOrEmpty = (list: unknown[] = []) => (list.length ? JSON.stringify(list) : '')

/** What the lists sort and filter a product by: the price of its cheapest variant, or else its own. */
export const lowestCents = (priced: { price: string }[]) =>
  Math.min(...priced.map(({ price }) => toCents(Number(price))))

type NewProduct = Partial<Product> & Pick<Product, 'product_id' | 'name' | 'price'>

/** A product as its row holds it, with what the lists sort and search by. */
function columnsOf(product: NewProduct) {
  const { name, tags = '', new_variants = [], category_id, sub_category_id, child_category_id } = product
  const words = [name, tags, ...[category_id, sub_category_id, child_category_id].map(categoryName)]
  return {
    ...product,
    media: JSON.stringify(product.media ?? []),
    video_thumbs: JSON.stringify(product.video_thumbs ?? []),
    new_variants: jsonOrEmpty(new_variants),
    old_variants: jsonOrEmpty(product.old_variants),
    sub_attribute: jsonOrEmpty(product.sub_attribute),
    carrier: product.carrier ? JSON.stringify(product.carrier) : '',
    vendor_ids: JSON.stringify(product.vendor_ids ?? []),
    lowest_cents: lowestCents(new_variants.length ? new_variants : [product]),
    search_text: searchText(...words),
  }
}

export const insertProduct = (db: Database, product: NewProduct) => db.insert('product', columnsOf(product))

/** Changes a product of `findProduct`, and with it what the lists sort and search by. */
export function updateProduct(db: Database, product: Product, changes: Partial<Product>) {
  const { product_id, ...columns } = columnsOf({ ...product, ...changes })
  db.update('product', { product_id }, columns)
}

export const carrierOf = ({ carrier }: StoredProduct) => (carrier ? (JSON.parse(carrier) as CarrierRecord) : undefined)

/** A product's row, whoever may see it, and also when it has been deleted. */
export const storedProduct = (db: Database, product_id: string | null) =>
  db.get<StoredProduct>('SELECT * FROM product WHERE product_id = ?', product_id)

/** A product with its lists and records read, whoever may see it. */
export function findProduct(db: Database, product_id: string): Product | undefined {
  const stored = storedProduct(db, product_id)
  if (!stored) return undefined
  return {
    ...stored,
    media: parseJSONList(stored.media),
    video_thumbs: parseJSONList(stored.video_thumbs),
    new_variants: parseJSONList(stored.new_variants),
    old_variants: parseJSONList(stored.old_variants),
    sub_attribute: parseJSONList(stored.sub_attribute),
    carrier: carrierOf(stored),
    vendor_ids: parseJSONList(stored.vendor_ids),
  }
}

function withoutIds(variants: string) {
  const stored = JSON.parse(variants) as ProductVariant[]
  return JSON.stringify(stored.map(({ fields, quantity, price }) => ({ fields, quantity, price })))
}

type Vendors = ReturnType<typeof vendorRecords>

/** A product as lists have it. */
export function productRow(product: StoredProduct, vendors: Vendors): ProductRow {
  const { path_images, video_thumb } = mediaFields(product.media, product.video_thumbs)
  const points = (JSON.parse(product.vendor_ids) as string[]).map((id) => vendors.get(id)).filter(Boolean)
  const { new_variants, old_variants, category_id, sub_category_id, child_category_id } = product
  return {
    prodict_id: product.product_id,
    ...pick(product, 'name', 'price', 'quantity', 'product_status'),
    category_id,
    category_name: categoryName(category_id),
    sub_category_id,
    sub_category_name: categoryName(sub_category_id),
    child_category_id,
    child_category_name: categoryName(child_category_id),
    image: path_images[0] ?? '',
    path_images,
    video_thumb,
    shipping: product.ship_nationwise,
    dropoff: points.length ? '1' : '0',
    dropoff_location: jsonOrEmpty(points),
    variants: new_variants ? withoutIds(new_variants) : old_variants,
    new_variants,
    variants_type: new_variants ? 'new' : old_variants && 'old',
    zipcode: product.zipcode,
  }
}
