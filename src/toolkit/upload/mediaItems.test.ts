import { expect, test } from 'vitest'
import { toFormData } from '@/core/api/fields'
import { mediaFromRecord, splitMedia } from './mediaItems'
import type { MediaItem } from './types'

const stored = mediaFromRecord({
  image: ['/uploads/a.jpg', '/uploads/b.mp4', '/uploads/no-still.MOV'],
  video_thumb: '[{"video_thumb":"/uploads/thumb-b.jpg"}]',
})
const kept = {
  old_image: '[{"image":"a.jpg"},{"image":"b.mp4"},{"image":"no-still.MOV"}]',
  old_video_thumb: '[{"video_thumb":"thumb-b.jpg"}]',
}

/** Named like a stored one, at an address that tells nothing. */
const photo: MediaItem = { uri: 'blob:1', name: 'a.jpg', video: false }
const video: MediaItem = { uri: 'file:///clip.final.mp4', video: true, thumbnail: 'blob:2' }
const still = { uri: 'blob:2', name: 'thumb-clip.jpg', type: 'image/jpeg' }
const files = {
  'image[]': [
    { uri: 'blob:1', name: 'a.jpg', type: 'image/jpeg' },
    { uri: video.uri, name: 'clip.final.mp4', type: 'video/mp4', followedBy: { 'video_thumb[]': still } },
  ],
}
const none = { old_image: '[]', old_video_thumb: '' }

test.each([
  ['a new record without media', [], false, {}, null],
  ['a new record', [photo, video], false, {}, files],
  ['an unchanged edit, whose video without a still stays', stored, true, kept, null],
  ['an edit that removes all', [], true, none, null],
  ['an edit that adds', [photo, ...stored, video], true, {}, { ...kept, ...files }],
  ['an edit that replaces all', [photo, video], true, {}, { ...none, ...files }],
])('what is sent for %s', (_, items, isEdit, withSave, upload) =>
  expect(splitMedia(items, { isEdit })).toEqual({ withSave, upload }),
)

test('each still travels right after its video', async () => {
  const uri = 'data:,content'
  const clip = (name: string): MediaItem => ({ uri, name, video: true, thumbnail: uri })
  const { upload } = splitMedia([clip('a.mp4'), { ...photo, uri }, clip('b.mp4')], { isEdit: false })
  const parts = [...((await toFormData(upload!)) as unknown as Iterable<[string, File]>)]
  expect(parts.map(([field, { name }]) => `${field} ${name}`)).toEqual([
    'image[] a.mp4',
    'video_thumb[] thumb-a.jpg',
    'image[] a.jpg',
    'image[] b.mp4',
    'video_thumb[] thumb-b.jpg',
  ])
})
