import { afterEach, expect, test, vi } from 'vitest'
import { productApi } from '@/core/api/endpoints'
import { services } from '@/core/config'
import { shareLink } from '../../../server/http/shareLink'
import { startTestBackend } from '../../../server/testing'
import { allKinds } from './kinds'
import { parseAppLink } from './parseAppLink'

afterEach(() => void vi.unstubAllGlobals())

const site = services.webSite

test.each([
  [`appvicinora://${site}/app/productDetail/512`, 'product', '512'],
  [`HTTPS://www.${site}/app/CommunitiesView/9/`, 'community', '9'],
  [`https://${site}/Home/sellerStoreShare/51/?from=qr`, 'profile', '51'],
  [` http://${site}/Home/eventShare/77#guests\n`, 'event', '77'],
  ['/SellerProductsList/shop%2F51', 'profile', '51'],
])('%s leads to the %s %s', (link, kind, id) => {
  expect(parseAppLink(link)).toEqual({ kind, id })
})

test.each([
  'https://elsewhere.example/Home/eventShare/77',
  `https://${site}.elsewhere.example/productDetail/1`,
  `https://${site}@elsewhere.example/productDetail/1`,
  `ftp://${site}/productDetail/1`,
  `https://${site}/Home/eventShare`,
  `https://${site}/?next=/productDetail/1`,
  '51',
  '',
])('"%s" leads nowhere', (link) => {
  expect(parseAppLink(link)).toBeNull()
})

test.each(allKinds)('the server’s link to a %s is read back', (kind) => {
  expect(parseAppLink(shareLink(kind, 'a 7'))).toEqual({ kind, id: 'a 7' })
})

test('without a web site, a share link names the back-end as the app calls it', async () => {
  const backend = await startTestBackend()
  const { data } = await backend.post(productApi.PRODUCT_DETAIL, { product_id: '1001' })
  await backend.close()
  expect(data?.sharable_link).toBe(`${backend.address}/productDetail/1001`)
  vi.stubGlobal('location', new URL(backend.address))
  expect(parseAppLink(data?.sharable_link ?? '')).toEqual({ kind: 'product', id: '1001' })
})
