import { changeUser } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import type { UserRecord } from '@/core/types'
import { updateEmailNotificationFlag } from '../requests'
import type { Switches } from '../types'

export const switchesOf = ({ notification, email_setting }: Partial<UserRecord>): Switches => ({
  notification: notification === '0' ? '0' : '1',
  email_setting: email_setting === '0' ? '0' : '1',
})

/**
 * Tells the server until it knows what is wanted by then. Each request brings both switches, so only one is under way at a
 * time: two could arrive in the wrong order.
 */
export const saveSwitches =
  (wanted: () => Switches): AppThunk =>
  async (dispatch) => {
    for (let sent: Switches | undefined; sent !== wanted();) {
      sent = wanted()
      const { ok, failure } = await updateEmailNotificationFlag(sent)
      // The session has ended in the meantime: the next change would be that of somebody else.
      if (failure === 'overtaken' || failure === 'expired') return
      if (ok) dispatch(changeUser(sent))
    }
  }
