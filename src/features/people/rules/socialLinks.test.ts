import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { firstLinks, linkFields, readLinks, readSocialLink, socialLinkRules } from './socialLinks'

const none = readSocialLink('')

test.each([
  ['{"toktok_page":"www.tiktok.com/@theo","fb_page":null}', { ...none, tiktok: 'www.tiktok.com/@theo' }],
  ['not JSON', none],
  ['null', none],
  [null, none],
])('The links in %s', (json, links) => expect(readSocialLink(json)).toEqual(links))

test('Each record names the links in its own way', () => {
  const links = readLinks('page', { twiter_link: 'www.x.com/theo', linked_in_link: 'null' })
  expect(links).toEqual({ ...none, twitter: 'www.x.com/theo' })
  expect(linkFields('seller', links)).toMatchObject({ twiter_link: 'www.x.com/theo', linkedin_link: '' })
  expect(firstLinks(none, links, { ...none, twitter: 'www.x.com/amara' })).toEqual(links)
})

test('Of several bad links, the first in the order of the checks is told', () => {
  const bad = { ...none, google: 'google', twitter: 'theo', instagram: 'insta' }
  expect(firstFailing(socialLinkRules(bad))).toBe('Enter valid instagram link.')
  expect(firstFailing(socialLinkRules({ ...none, facebook: 'see www.facebook.com/theo' }))).toBeUndefined()
})
