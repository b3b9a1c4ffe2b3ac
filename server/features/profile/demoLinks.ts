/*
 * Gives one demo person links to pages on other sites, written straight into their user row.
 */
import { linkFields, readLinks } from '@/features/people/rules/socialLinks'
import type { Seed } from '../../storage/seed'
import { demoPeople, people } from '../accounts/demoPeople'

/**
 * The links go through the app's own rules, read here and turned back into fields below, so the
 * row holds the form that the app knows.
 */
const links = readLinks('profile', {
  fb_page: 'https://www.facebook.example/lindqvist.stoneware',
  insta_page: 'https://www.instagram.example/lindqvist.stoneware',
  google_page: 'https://maps.google.example/lindqvist-stoneware',
})

/** Theo's pages on other sites. */
export const demoLinks: Seed = {
  name: 'social links',
  after: [demoPeople],
  plant(db) {
    // The column holds one JSON text for all the links. The update needs the person's row, hence
    // `after`.
    const social_link = JSON.stringify(linkFields('profile', links))
    db.run('UPDATE user SET social_link = ? WHERE user_id = ?', social_link, people.theo.user_id)
  },
}
