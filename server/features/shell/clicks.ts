import { BusinessApi } from '@/core/api/endpoints'
import { anyone, endpoints } from '../../api/endpoints'
import { timestamp } from '../../storage/database'

export const clickEndpoints = endpoints({
  [BusinessApi.ADD_ANALYTICS]: anyone(({ db, fields, user }) => {
    const { type = '', button_click = '', zipcode = '', device_id = '' } = fields
    const user_id = user?.user_id ?? null
    const click_id = db.newId()
    db.insert('click', { click_id, user_id, type, button_click, zipcode, device_id, clicked_at: timestamp() })
    return []
  }),
})
