/*
 * Plants one approved listing of Theo's with a photo and a video. It runs after the demo people,
 * since the row takes its owner and zipcode from them.
 */
import { productSetStatus } from '@/features/product/rules/productStatus'
import { shopPhotos } from '../../../photos'
import { demoVideo } from '../../../photos/demoVideo'
import type { Seed } from '../../../storage/seed'
import { ago, day } from '../../../time'
import { demoPeople, people } from '../../accounts/demoPeople'
import { insertProduct } from '../products'
import { categoryIds } from './demoProducts'

/**
 * A fixed id, so the listing can be addressed without a search by name.
 */
export const videoListingId = '1501'

export const demoVideoListing: Seed = {
  name: 'a listing with a video',
  after: [demoPeople],
  plant(db) {
    // The photo stands before the video in media, while video_thumbs holds one still for the one
    // video. The age counts back from the moment of planting.
    insertProduct(db, {
      product_id: videoListingId,
      user_id: people.theo.user_id,
      name: 'Three pieces from my shop window',
      description:
        'Teapot, amphora and honey jar, as they stood in the window all summer. The video shows each of them.',
      price: '175.00',
      product_status: productSetStatus.Approved,
      ...categoryIds(['Art & Handmade', 'Ceramics']),
      pro_condition_id: '2',
      locally_made: '1',
      media: [shopPhotos.pottery, demoVideo.file],
      video_thumbs: [demoVideo.still],
      zipcode: people.theo.zipcode,
      created_at: ago(12 * day),
    })
  },
}
