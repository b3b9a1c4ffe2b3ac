import type { TestBackend } from '../../server/testing'
import { ownPictures } from './ownPictures'

/** Fills the marketplace up to a size with copies of the demo's listings. */
export function addProducts({ db }: TestBackend, size: number) {
  const listings = db.all<Record<string, string>>('SELECT * FROM product')
  for (let copy = listings.length; copy < size; copy++) {
    const listing = listings[copy % listings.length]
    const media = ownPictures(listing?.media ?? '[]', copy)
    db.insert('product', { ...listing, product_id: db.newId(), media })
  }
}
