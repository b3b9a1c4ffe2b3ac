import { expect, test } from 'vitest'
import { services } from '@/core/config'
import { readCode } from './readCode'

const site = `https://${services.webSite}`

test.each([
  [`${site}/Home/sellerStoreShare/101/`, { kind: 'profile', id: '101' }],
  [' 101\n', { kind: 'profile', id: '101' }],
  [`${site}/Home/eventShare/77`, { kind: 'event', id: '77' }],
  ['https://elsewhere.example/master/eventShare/index/77', { kind: 'event', id: '77' }],
  [`${site}/master/panel/Home/communityShare/9`, { kind: 'community', id: '9' }],
  [`${site}/productDetail/101`, { kind: 'product', id: '101' }],
  ['https://elsewhere.example/Home/sellerStoreShare/101', null],
  ['WIFI:T:WPA;S:Corner Café;P:101;;', null],
  ['NA', null],
])('%j', (text, code) => {
  expect(readCode(text)).toEqual(code)
})
