/*
 * Keeps the types of posts and their buttons in one object, and plants them in the database from
 * there. Other code can take ids from the same object, so these and the stored rows must stay in
 * step.
 */
import type { Seed } from '../../../storage/seed'

/** A post that tags something gets the type of that name. The last two are for links. */
export const postTypes = {
  store: { type_id: '1', type_name: 'Store', buttons: [{ button_id: '1', button_name: 'Visit Store' }] },
  product: {
    type_id: '2',
    type_name: 'Product',
    buttons: [
      { button_id: '2', button_name: 'Buy Now' },
      { button_id: '3', button_name: 'View Product' },
    ],
  },
  event: { type_id: '3', type_name: 'Event', buttons: [{ button_id: '4', button_name: 'View Event' }] },
  deal: { type_id: '4', type_name: 'Deal', buttons: [{ button_id: '5', button_name: 'Get Deal' }] },
  job: { type_id: '5', type_name: 'Job', buttons: [{ button_id: '6', button_name: 'Apply Now' }] },
  website: {
    type_id: '6',
    type_name: 'Website',
    buttons: [
      { button_id: '7', button_name: 'Learn More' },
      { button_id: '8', button_name: 'Sign Up' },
    ],
  },
  news: { type_id: '7', type_name: 'News', buttons: [] },
} as const

export const seededPostTypes: Seed = {
  name: 'postTypes',
  plant(db) {
    // The keys, such as "store", are not stored. Each type goes in before its buttons, which point
    // to it by type_id; News adds a type and no button.
    for (const { type_id, type_name, buttons } of Object.values(postTypes)) {
      db.insert('post_type', { type_id, type_name })
      for (const button of buttons) db.insert('post_button', { ...button, type_id })
    }
  },
}
