/*
 * Plants a handful of notifications for demo neighbours, so that their lists are not empty after
 * seeding. Each row of the table names a photo. The photo's title finds the listing in the
 * database and its first file becomes the picture, then the row is stored under the receiver's
 * user id with a time counted back from now.
 */
import type { NotificationRecord } from '@/features/notifications/types'
import { productPhotos } from '../../../photos'
import type { Seed } from '../../../storage/seed'
import { ago, hour } from '../../../time'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { keepNotification } from '../../notifications/notifications'
import { demoProducts, type Thing } from './demoProducts'
import { listingNamed } from './listingNamed'

/** Tells somebody of a product by its photo. */
type Note = [to: Neighbour, photo: Thing, hoursAgo: number, title: string, message: string]

/**
 * A changed photo title is not carried into these messages, because the product names quoted in
 * them are plain text.
 */
const notes: Note[] = [
  [
    'theo',
    'stoneware-teapot',
    3,
    'Someone saved your teapot',
    'Amara Reyes put “Hand-thrown stoneware teapot” on her wishlist.',
  ],
  [
    'theo',
    'honey-jar',
    27,
    'Your listing is online',
    '“Clay honey jar with dipper” can now be found around Maplewood.',
  ],
  [
    'theo',
    'mixing-bowl',
    74,
    'Almost sold out',
    'One glaze of “Glazed mixing bowl with spoon” is gone. Time for the next firing?',
  ],
  ['amara', 'city-bike', 2, 'Near you', 'Oliver Grant sells a steel city bike, eight minutes away.'],
  [
    'amara',
    'cast-iron-pan',
    50,
    'Your listing is online',
    '“Cast-iron pan, well seasoned” can now be found around Maplewood.',
  ],
  ['ben', 'sourdough-bread', 20, 'Welcome, Ben', 'Begin with something warm: Lucia Ferraro bakes two streets away.'],
]

export const demoNotifications: Seed = {
  name: 'notifications',
  after: [demoProducts],
  plant(db) {
    for (const [to, photo, hoursAgo, title, message] of notes) {
      const { title: name, files } = productPhotos[photo]
      // The lookup works because demoProducts stores each photo's title as the product name.
      // Without a match the notification is still kept, just with no product_id key.
      const product = listingNamed(db, name)
      const row: Omit<NotificationRecord, 'datetime'> = {
        type: 'product',
        title,
        message,
        image: files[0],
        ...(product && { product_id: product.product_id }),
      }
      keepNotification(db, people[to].user_id, row, ago(hoursAgo * hour))
    }
  },
}
