/*
 * Saves two kinds of personal settings in the signed-in person's own `user` row: links to social
 * pages and the switches for notifications. Both take the id from the session and not from the
 * form, so nobody can change another's.
 */
import { authApi } from '@/core/api/endpoints'
import { linkFields, readLinks, socialLinkRules } from '@/features/people/rules/socialLinks'
import { answer, done } from '../../api/answers'
import { check } from '../../api/check'
import { signedIn } from '../../api/endpoints'
import { choice, text } from '../../api/fields'

/** Left out or empty, the person has no page there. */
const link = text(500).or('')

const links = {
  fb_page: link,
  twitter_page: link,
  linkedin_page: link,
  yelp_page: link,
  google_page: link,
  insta_page: link,
  toktok_page: link,
}

const onOrOff = choice('0', '1')

export const settingsEndpoints = [
  signedIn(authApi.SET_SOCIAL_MEDIA, links, ({ db, fields, user }) => {
    const written = readLinks('profile', fields)
    // Has to come before the update: a link that breaks the rules ends the request here, and the
    // stored ones stay.
    check(socialLinkRules(written))
    // All links share one column as JSON, so each save replaces the whole set, and a link that was
    // left out is gone.
    const social_link = JSON.stringify(linkFields('profile', written))
    db.run('UPDATE user SET social_link = ? WHERE user_id = ?', social_link, user.user_id)
    return answer({ social_link }, { message: 'Social media updated successfully.' })
  }),

  /** `notify` goes by these. Codes and receipts are mailed whatever they say. */
  signedIn(
    authApi.EMAIL_NOTIFCATION_UPDATE,
    { notification: onOrOff, email_setting: onOrOff },
    ({ db, fields: { notification, email_setting }, user }) => {
      db.run(
        'UPDATE user SET notification = ?, email_setting = ? WHERE user_id = ?',
        notification,
        email_setting,
        user.user_id,
      )
      return done('Notifications updated successfully.')
    },
  ),
]
