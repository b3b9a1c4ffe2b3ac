/*
 * Stores each reported click, with or without a signed-in user. The id and the time are set here
 * and spread over nothing from the form.
 */
import { BusinessApi } from '@/core/api/endpoints'
import { anyone } from '../../api/endpoints'
import { id, text, unread } from '../../api/fields'
import { timestamp } from '../../storage/database'

const click = { type: text(100), button_click: text(100), zipcode: text(10).or(''), device_id: id.or('') }

export const clickEndpoints = [
  anyone(BusinessApi.ADD_ANALYTICS, { ...click, ...unread('view') }, ({ db, fields, user }) => {
    db.insert('click', { ...fields, click_id: db.newId(), user_id: user?.user_id, clicked_at: timestamp() })
  }),
]
