/*
 * Lets the console play a seller who is asked for door-to-door delivery but has no pick-up place
 * yet. The query finds such products, and giveAddress makes up an address and saves it as the
 * seller through saveSettings, so the rules of the real endpoint apply. Once a place id is stored,
 * the query passes the product over.
 */
import { addressText, findPlace, placeId } from '../../maps/places'
import type { Resources } from '../../resources'
import { actingAs, answerActions } from '../accounts/playedPeople'
import { askedForDoorToDoor } from '../chat/notices'
import { findProduct } from '../product/products'
import { saveSettings } from './listingSettings'

function giveAddress(resources: Resources, product_id: string) {
  const { user_id, zipcode } = findProduct(resources.db, product_id)!
  // The user id serves as house number, so a seller gets the same address for every product in one
  // zip code.
  const place = findPlace(`${user_id} Main St ${zipcode}`)!
  const door = { d2d_address: addressText(place), d2d_place_id: placeId(place), d2d_apartment_no: '' }
  const wishes = { d2d_options: [], d2d_preferred_timing: '1', d2d_description: '' } as const
  saveSettings(actingAs(resources, user_id, { product_id, ...door, ...wishes }))
}

/**
 * The grouping leaves one row per product. With max(at), SQLite takes sender_id from the row of
 * the latest request, so "from" is whoever asked last.
 */
export const doorToDoorActions = answerActions(
  `SELECT product_id AS id, name AS title, sender_id AS "from", user_id AS "to", max(at) AS at
   FROM (${askedForDoorToDoor}) JOIN product USING (product_id)
   WHERE d2d_place_id = '' AND deleted_at IS NULL GROUP BY product_id`,
  [{ label: 'Tell the driver an address', agrees: 'tells the driver their address', run: giveAddress }],
)
