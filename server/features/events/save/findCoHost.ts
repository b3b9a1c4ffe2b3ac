import { EVENT_APIS } from '@/core/api/endpoints'
import { refuse } from '../../../api/answers'
import { anyone } from '../../../api/endpoints'
import { text } from '../../../api/fields'

/** Whether an address belongs to an account. It is a GET request, which never says who is asking. */
export const findCoHost = anyone(EVENT_APIS.CHECKEMAIL, { email: text(200) }, ({ db, fields }) => {
  const account = db.get<{ id: string }>('SELECT user_id AS id FROM user WHERE email = ? COLLATE NOCASE', fields.email)
  if (!account) throw refuse('User does not exist.')
  return account
})
