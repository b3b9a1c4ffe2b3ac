import { expect, test } from 'vitest'
import { readSeller } from '@/features/people/readSeller'
import type { SellerProfileRecord, ShopRecord } from '@/features/people/types'
import type { PublicPagePreview } from '../types'
import { storeContent } from './storeContent'
import { storeTabs } from './storeTabs'

const page = { shop_id: '7', category: [{ category_id: '1', category_name: 'Ceramics' }] } as ShopRecord

const seller = (fields: Partial<SellerProfileRecord>) =>
  readSeller({ is_subscription: '0', tab_id: '', tab_name: '', ...fields } as SellerProfileRecord)

const five = ['Store', 'Event', 'Feed', 'Deals', 'Jobs']

test.each<[string, Partial<SellerProfileRecord>, string[]]>([
  ['nothing of their own', {}, five],
  ['a page', { store: [page] }, ['About', ...five]],
  [
    'a page and a tab',
    { store: [page], is_subscription: '1', tab_id: '3', tab_name: 'Menu' },
    ['About', 'Menu', ...five],
  ],
  ['a tab with the name of another', { is_subscription: '1', tab_id: '3', tab_name: 'Store' }, ['Store', ...five]],
  ['a tab from when they were a member', { tab_id: '3', tab_name: 'Menu' }, five],
])('the tabs of a seller with %s', (_, fields, labels) => {
  const tabs = storeTabs(seller(fields))
  expect(tabs.map(({ label }) => label)).toEqual(labels)
  expect(new Set(tabs.map(({ value }) => value)).size).toBe(tabs.length)
})

const phone_no = '973-555-0127'
const contact_phone = '973-555-0128'
const contact_url = 'studio.example/call'

test.each<[string, Partial<SellerProfileRecord>, { phone: string; contactPage: string }]>([
  ['the chosen number', { phone_no, contact_type: '3', contact_phone }, { phone: contact_phone, contactPage: '' }],
  ['the chosen web page', { phone_no, contact_type: '4', contact_url }, { phone: phone_no, contactPage: contact_url }],
  ['the number itself, if no other was given', { phone_no, contact_type: '1' }, { phone: phone_no, contactPage: '' }],
  ['nothing, without a number', { contact_type: '3', contact_phone }, { phone: '', contactPage: '' }],
])('the phone icon opens %s', (_, fields, opened) => expect(storeContent(seller(fields), null)).toMatchObject(opened))

const saved = seller({
  store: [{ ...page, contact_email: 'saved@mail.example', whatsapp_number: '+1 973' }],
  about_store: 'Saved.',
  phone_no,
  social_link: JSON.stringify({ fb_page: 'fb.example/profile' }),
  social_media: { facebook_link: 'fb.example/page', yelp_link: 'yelp.example/page' },
  google_link: 'google.example/page',
})

test('a link of the profile comes before that of the page', () => {
  expect(storeContent(saved, null).links).toMatchObject({
    facebook: 'fb.example/profile',
    yelp: 'yelp.example/page',
    google: 'google.example/page',
    twitter: '',
  })
  expect(storeContent(seller({ social_link: 'not JSON' }), null).links).toMatchObject({ facebook: '' })
})

test('a page that is being written shows what its form holds, and only that', () => {
  const unsaved: PublicPagePreview = {
    about_store: 'Typed.',
    contact_email: '',
    phone_no: '+1 212',
    whatsapp_number: '',
    fb_messanger: '',
    social_media: { facebook_link: 'fb.example/typed', yelp_link: '' },
  }
  const shown = storeContent(saved, unsaved)
  expect(shown).toMatchObject({ about: 'Typed.', mail: '', phone: '+1 212', whatsapp: '', categories: ['Ceramics'] })
  expect(shown.links).toMatchObject({ facebook: 'fb.example/typed', yelp: '', google: '' })
  expect(storeContent(saved, null)).toMatchObject({ about: 'Saved.', mail: 'saved@mail.example', phone: phone_no })
})

test('a text "null" says nothing', () => expect(storeContent(seller({ about_store: 'null' }), null).about).toBe(''))
