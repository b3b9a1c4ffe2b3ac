/*
 * Plants a single listing of theo's whose pick-up details and limits are all filled in. It comes
 * after the demo people, because its owner is one of them. The door-to-door tests look it up by
 * its id and expect its options and limits as they stand here.
 */
import { productSetStatus } from '@/features/product/rules/productStatus'
import type { Seed } from '../../storage/seed'
import { ago, day } from '../../time'
import { demoPeople, people } from '../accounts/demoPeople'
import { categoryIds } from '../product/demo/demoProducts'
import { demoSelection } from '../product/demo/demoRequest'
import { doorOf } from '../product/demo/sellersHomes'
import { insertProduct } from '../product/products'

/** A listing with all that a seller can tell the driver, and with all limits: no second helper, two items at most. */
export const demoDoorToDoorListing: Seed = {
  name: 'a listing with all door-to-door settings',
  after: [demoPeople],
  plant(db) {
    // The apartment and description follow doorOf, so they win over any that it brings.
    // vicinora_d_to_d must not be '2' here: by car, helper_allowed and max_order_d2d would be
    // passed over. The options are stored as JSON text, which readSelection turns back when a
    // delivery is priced.
    insertProduct(db, {
      product_id: '1681',
      user_id: people.theo.user_id,
      zipcode: people.theo.zipcode,
      ...categoryIds(['Art & Handmade', 'For the home']),
      name: 'Rubber plant in a glazed tub',
      description: 'It has outgrown the studio. One person can carry it, but no parcel service will.',
      media: ['products/rubber-plant.webp'],
      price: '85.00',
      min_offer_amount: '60.00',
      quantity: '2',
      product_status: productSetStatus.Approved,
      pro_condition_id: '1',
      created_at: ago(95 * day),
      vicinora_d_to_d: '1',
      ...doorOf('theo'),
      d2d_apartment_no: 'Studio',
      d2d_description: 'Ring twice: the wheel is loud.',
      d2d_preferred_timing: '2',
      d2d_options: JSON.stringify(demoSelection({ stairs: '1', radio: 'Back' })),
      helper_allowed: '0',
      max_order_d2d: '2',
    })
  },
}
