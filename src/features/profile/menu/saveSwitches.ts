import { client } from '@/core/api/client'
import { refreshUser } from '@/core/session/refreshUser'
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
 * time: two could arrive in the wrong order. What nobody has moved here goes as it is by now, perhaps since another device.
 */
export const saveSwitches =
  (wanted: () => Partial<Switches>): AppThunk =>
  async (dispatch, getState) => {
    const { session } = client
    for (let moved: Partial<Switches> | undefined; moved !== wanted();) {
      moved = wanted()
      await dispatch(refreshUser({ background: true }))
      // The session has ended in the meantime: the next change would be that of somebody else.
      if (client.session !== session) return
      const sent = { ...switchesOf(getState().user.userData ?? {}), ...moved }
      const { ok, failure } = await updateEmailNotificationFlag(sent)
      if (failure === 'overtaken' || failure === 'expired') return
      if (ok) dispatch(changeUser(sent))
    }
  }
