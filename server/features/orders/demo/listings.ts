/*
 * Describes further products of Theo's and puts them into the database, along with the studio
 * where one of them is collected. An entry of orderedListings holds what sets it apart, and
 * plantListings lays it over defaults that they share. The product_ids are written out, so that
 * demo orders can refer to a listing without a query.
 */
import { productSetStatus } from '@/features/product/rules/productStatus'
import type { Database } from '../../../storage/database'
import { ago, day } from '../../../time'
import { people } from '../../accounts/demoPeople'
import { vendors } from '../../delivery/demoVendors'
import { categoryIds } from '../../product/demo/demoProducts'
import { doorOf, parcelFrom } from '../../product/demo/sellersHomes'
import { stockedIn } from '../../product/demo/stockedIn'
import { insertProduct, type Product } from '../../product/products'

/**
 * plantListings inserts the studio as a vendor under this id, and it is the only pick-up place
 * that citrusTree names.
 */
export const theosStudio = '210'

/**
 * servingDish and chair name every demo vendor as a pick-up place.
 */
const shops = vendors.map(({ vendor_id }) => vendor_id)

/**
 * An entry has to bring these three itself, since plantListings has no default for them.
 * servingDish gets its price from stockedIn.
 */
type Listing = Partial<Product> & Pick<Product, 'product_id' | 'name' | 'price'>

/** Theo's listings for the ways of delivery that his others don't have. */
export const orderedListings = {
  servingDish: {
    product_id: '1641',
    name: 'Serving dish in two sizes',
    description: 'Shallow and wide, for salads and fruit.',
    media: ['products/mixing-bowl-2.webp'],
    ship_nationwise: '1',
    vendor_ids: shops,
    ...stockedIn(
      '1641',
      ['Glaze', 'Size'],
      [
        [['Sand', 'Small'], 26, 3],
        [['Sand', 'Large'], 42, 2],
        [['Sage', 'Large'], 42, 1],
      ],
    ),
  },
  pantryJars: {
    product_id: '1642',
    name: 'Three pantry jars',
    description: 'For flour, sugar and tea. I pay the postage.',
    price: '54.00',
    media: ['products/storage-jars.webp'],
    ship_nationwise: '1',
    shipping_free: '1',
  },
  mugs: {
    product_id: '1643',
    name: 'A pair of tall mugs',
    description: 'Each holds a pint, and keeps it cool.',
    price: '34.00',
    media: ['products/beer-mugs.webp'],
    ship_nationwise: '1',
    phase: '1.5',
    shipping: '5.50',
  },
  chair: {
    product_id: '1644',
    name: 'Workshop chair in oak',
    description: 'From the studio. The clay has been scrubbed off.',
    price: '58.00',
    media: ['products/oak-chair-2.webp'],
    vendor_ids: shops,
    truck_delivery: '1',
    delivery_price: '25.00',
  },
  citrusTree: {
    product_id: '1645',
    name: 'Citrus tree in a hand-made pot',
    description: 'It doesn’t like to travel, so please collect it at the studio.',
    price: '68.00',
    media: ['products/potted-lemon-2.webp'],
    vendor_ids: [theosStudio],
  },
  urn: {
    product_id: '1646',
    name: 'Garden urn, frost-proof',
    description: 'Fired high enough for any winter. It takes two to lift it.',
    price: '110.00',
    min_offer_amount: '80.00',
    media: ['products/amphora.webp'],
    vicinora_d_to_d: '1',
  },
  clock: {
    product_id: '1647',
    name: 'Shelf clock in a clay case',
    description: 'A quiet quartz movement. It rides to you on a car’s back seat.',
    price: '72.00',
    min_offer_amount: '55.00',
    media: ['products/mantel-clock-2.webp'],
    vicinora_d_to_d: '2',
    car_delivery_price: '14.00',
  },
} satisfies Record<string, Listing>

export function plantListings(db: Database) {
  const { user_id, zipcode } = people.theo
  // The studio goes in first, so that the vendor which citrusTree names is there when its listing
  // follows.
  db.insert('vendor', {
    vendor_id: theosStudio,
    owner_id: user_id,
    first_name: 'Theo’s studio',
    email: 'studio@theo.example',
    phone_no: '973-555-0109',
    address_one: '27 Oak Road',
    city_name: 'Maplewood',
    state_name: 'NJ',
    zipcode,
    time: 'Tuesday to Saturday 10 AM to 6 PM',
    closed: 'Sunday and Monday',
    weight: '80 lb',
    length: '48"',
    width: '30"',
    height: '30"',
  })
  // The listing is spread last, so its own values win over the defaults. A condition that fails
  // spreads nothing: servingDish gets a carrier, but pantryJars with free shipping and mugs with a
  // set price don't, and only urn and clock get the columns of doorOf. The first listing is dated
  // 80 days ago and the seventh 86, which is before the oldest demo order, at 54 days.
  Object.values<Listing>(orderedListings).forEach((listing, index) =>
    insertProduct(db, {
      user_id,
      zipcode,
      ...categoryIds(['Art & Handmade', 'For the home']),
      product_status: productSetStatus.Approved,
      pro_condition_id: '1',
      quantity: '3',
      created_at: ago((80 + index) * day),
      ...(listing.ship_nationwise && !listing.shipping && !listing.shipping_free && { carrier: parcelFrom('theo') }),
      ...(listing.vicinora_d_to_d && doorOf('theo')),
      ...listing,
    }),
  )
}
