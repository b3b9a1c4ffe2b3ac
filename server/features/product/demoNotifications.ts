/*
 * Plants a few notifications about demo products for several neighbours. The photo key of a note
 * leads to the product's name and picture, the name leads to its row, and keepNotification stores
 * the result with a time in the past. The products have to be planted first, so that the lookup
 * finds them.
 */
import type { NotificationRecord } from '@/features/notifications/types'
import { productPhotos } from '../../photos'
import { timestamp } from '../../storage/database'
import type { Seed } from '../../storage/seed'
import { people, type Neighbour } from '../accounts/demoPeople'
import { keepNotification } from '../notifications/notifications'
import { demoProducts } from './demoProducts'

/** Tells somebody of a product by its photo. */
type Note = [to: Neighbour, photo: keyof typeof productPhotos, hoursAgo: number, title: string, message: string]

/**
 * Names inside the messages are plain text, so a product that gets a new title needs its message
 * changed too.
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
      const product = db.get<{ product_id: string }>('SELECT product_id FROM product WHERE name = ?', name)
      // If no product has this name, spreading undefined adds nothing, and the notification goes
      // out without a product_id.
      const row: Omit<NotificationRecord, 'datetime'> = { type: 'product', title, message, image: files[0], ...product }
      // Hours become milliseconds: 27 hours are 97,200,000.
      keepNotification(db, people[to].user_id, row, timestamp(Date.now() - hoursAgo * 3_600_000))
    }
  },
}
