import { BusinessApi } from '@/core/api/endpoints'
import { anyone, endpoints } from '../../api/endpoints'
import { timestamp } from '../../storage/database'

/** Presses of buttons, counted to learn what people use. Guests are known by their device alone. */
export const schema = `
  CREATE TABLE IF NOT EXISTS click (
    click_id TEXT PRIMARY KEY,
    user_id TEXT REFERENCES user (user_id) ON DELETE SET NULL,
    type TEXT NOT NULL,
    button_click TEXT NOT NULL,
    zipcode TEXT NOT NULL,
    device_id TEXT NOT NULL,
    clicked_at TEXT NOT NULL
  );
`

export const clickEndpoints = endpoints({
  [BusinessApi.ADD_ANALYTICS]: anyone(({ db, fields, user }) => {
    const { type = '', button_click = '', zipcode = '', device_id = '' } = fields
    const user_id = user?.user_id ?? null
    const click_id = db.newId()
    db.insert('click', { click_id, user_id, type, button_click, zipcode, device_id, clicked_at: timestamp() })
    return []
  }),
})
