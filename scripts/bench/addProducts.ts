import type { TestBackend } from '../../server/testing'

/** Fills the marketplace up to a size with copies of the demo's listings. */
export function addProducts({ db }: TestBackend, size: number) {
  const listings = db.all<Record<string, string>>('SELECT * FROM product')
  for (let copy = listings.length; copy < size; copy++) {
    const listing = listings[copy % listings.length]
    // At an address of its own, a picture is fetched and decoded like any other.
    const media = JSON.stringify((JSON.parse(listing?.media ?? '[]') as string[]).map((name) => `${name}?${copy}`))
    db.insert('product', { ...listing, product_id: db.newId(), media })
  }
}
