import type { Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import { updateUserData } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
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
  ({ name, about, picture }: Partial<ProfileDraft>): AppThunk<Outcome<unknown>> =>
  async (dispatch) => {
    const latest = await dispatch(refreshUser())
    if (!latest.ok || !latest.data) return latest
    const { email, first_name, about_store = '' } = latest.data
    const saved = await editProfile({ email, first_name: name ?? first_name, about_store: about ?? about_store })
    if (!saved.ok) return saved
    if (saved.data) dispatch(updateUserData(saved.data))
    const uploaded = picture && (await uploadProfileImage(picture))
    // Only the record says at which address a picture is kept.
    if (uploaded?.ok) await dispatch(refreshUser({ background: true }))
    // The store page shows the other text, too.
    dispatch(personKind.created())
    return uploaded ?? saved
  }
