import { expect, test } from 'vitest'
import { baseAddress } from '@/core/config'
import { fileType, isVideo, isVideoTooLong, mediaAddress, mediaOf } from './media'

const video_thumb = JSON.stringify([
  { video_thumb: 'x/thumb-clipB.jpg' },
  { video_thumb: 'http://host/thumb-clipA.jpg' },
])

test('videos find their own stills, whatever folder and order', () => {
  const path_images = [
    'http://host/photo.jpg',
    'http://host/v/clipA.mp4',
    'http://host/v/clipB.final.MOV',
    '/v/clipC.webm',
  ]
  expect(mediaOf({ path_images, image: 'other.jpg', video_thumb })).toEqual([
    { uri: 'http://host/photo.jpg', video: false },
    { uri: 'http://host/v/clipA.mp4', video: true, thumbnail: 'http://host/thumb-clipA.jpg' },
    { uri: 'http://host/v/clipB.final.MOV', video: true, thumbnail: mediaAddress('x/thumb-clipB.jpg') },
    { uri: '/v/clipC.webm', video: true },
  ])
})

test.each([
  ['product', 'product'],
  ['post', 'story'],
  ['event', 'deals'],
  ['deal', 'deals'],
])('the stills of a %s lie in a folder of their own', (kind, folder) => {
  const record = { image: 'http://host/clip.mp4', video_thumb: '[{"video_thumb":"thumb-clip.jpg"}]' }
  expect(mediaOf(record, kind)[0]?.thumbnail).toBe(
    `${baseAddress()}/assets/upload/${folder}/video_thumb/thumb-clip.jpg`,
  )
})

test.each([
  ['a text', { path_images: [], image: '/a.jpg' }, ['/a.jpg']],
  ['a numbered record', { image: { 1: '/b.jpg', 0: '/a.jpg' } }, ['/a.jpg', '/b.jpg']],
  ['a picked file', { image: { uri: 'file:///a.jpg', name: 'a.jpg' } }, ['file:///a.jpg']],
  ['an order', { product_image: ['/a.jpg'], image: '/b.jpg' }, ['/a.jpg']],
  [
    'a photo that was sent twice',
    { image: ['/media-1234567-a.jpg', '/media-1234567-a(1).jpg'] },
    ['/media-1234567-a(1).jpg'],
  ],
  ['nothing', { image: '', video_thumb: 'no JSON' }, []],
])('media named by %s', (_, record, uris) => expect(mediaOf(record).map(({ uri }) => uri)).toEqual(uris))

test('the last dot decides what a file is', () => {
  expect(fileType('my.holiday.JPG')).toBe('image/jpeg')
  expect(isVideo('clip.jpg.MKV')).toBe(true)
})

test('a video may be a tenth of a second longer than thirty', () => {
  expect([30, 30.08, 30.5].map(isVideoTooLong)).toEqual([false, false, true])
})
