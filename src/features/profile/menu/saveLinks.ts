import type { Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import { changeUser } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import { linkFields, readSocialLink, type SocialLinks } from '@/features/people/rules/socialLinks'
import { setUserSocialMedia } from '../requests'

/** Saves the links that have been typed. The others stay as they are by now: another device may have changed them. */
export const saveLinks =
  (typed: Partial<SocialLinks>): AppThunk<Pick<Outcome<unknown>, 'ok'>> =>
  async (dispatch) => {
    const latest = await dispatch(refreshUser())
    if (!latest.ok || !latest.data) return latest
    const links = { ...readSocialLink(latest.data.social_link), ...typed }
    const fields = linkFields('profile', links)
    const outcome = await setUserSocialMedia(fields)
    if (outcome.ok) dispatch(changeUser({ social_link: JSON.stringify(fields) }))
    return outcome
  }
