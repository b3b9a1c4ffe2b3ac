import { readProductDetails } from './readProduct'
import type { ProductDetails, ProductVariant, VendorRecord } from './types'

/** For tests: an approved product of 50 dollars, three in stock, with no variants and no way of delivery. */
export const aProduct = (details: Partial<ProductDetails> = {}): ProductDetails => ({
  ...readProductDetails({ product_id: '7', user_id: '1', price: '50.00', quantity: '3', product_status: '1' })!,
  ...details,
})

/** For tests: each combination as its values ("M" or "M blue"), its price and its stock. */
export const combinations = (...rows: [values: string, price: string, quantity: string][]): ProductVariant[] =>
  rows.map(([values, price, quantity], index) => ({
    varient_id: String(index + 1),
    product_id: '7',
    price,
    quantity,
    fields: values.split(' ').map((value, place) => ({ title: place ? 'Colour' : 'Size', value })),
  }))

/** For tests: drop-off points, each named after its `delivery_allowed`. */
export const vendorsAllowing = (...codes: string[]) =>
  codes.map((code) => ({ vendor_id: code, delivery_allowed: code }) as VendorRecord)
