import type { Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import { updateUserData } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import type { UserRecord } from '@/core/types'
import { editProfile } from '@/features/accounts/requests'
import { personKind } from '@/features/people/personKind'
import type { MediaItem } from '@/toolkit/upload/types'
import { uploadProfileImage } from '../requests'

export interface ProfileDraft {
  name: string
  about: string
  /** Picked on this visit. */
  picture: MediaItem | null
}

/**
 * Saves the texts that have been `typed`, and then a new picture: if that is refused, they are kept all the same. What wasn't
 * stays as it is by now, perhaps since another device has changed it.
 */
export const saveProfile =
  ({ name, about, picture }: Partial<ProfileDraft>): AppThunk<Outcome<UserRecord>> =>
  async (dispatch) => {
    const latest = await dispatch(refreshUser())
    if (!latest.ok || !latest.data) return latest
    const { email, first_name, about_store = '' } = latest.data
    const keep = ({ ok, data }: Outcome<UserRecord>) => {
      if (!ok || !data) return
      dispatch(updateUserData(data))
      // The store page shows the other text, too.
      dispatch(personKind.created())
    }
    const saved = await editProfile({ email, first_name: name ?? first_name, about_store: about ?? about_store })
    keep(saved)
    if (!saved.ok || !picture) return saved
    const uploaded = await uploadProfileImage(picture)
    keep(uploaded)
    return uploaded
  }
