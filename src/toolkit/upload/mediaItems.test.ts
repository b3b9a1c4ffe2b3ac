import { expect, test } from 'vitest'
import { toFormData } from '@/core/api/fields'
import { keptLists, mediaFromRecord, mediaPart } from './mediaItems'
import type { MediaItem } from './types'

test('what a record keeps is named without folders, and a video without a still has none', () => {
  const stored = mediaFromRecord({
    image: ['/uploads/a.jpg', '/uploads/b.mp4', '/uploads/no-still.MOV'],
    video_thumb: '[{"video_thumb":"/uploads/thumb-b.jpg"}]',
  })
  expect(keptLists(stored)).toEqual({
    old_image: '[{"image":"a.jpg"},{"image":"b.mp4"},{"image":"no-still.MOV"}]',
    old_video_thumb: '[{"video_thumb":"thumb-b.jpg"}]',
  })
  expect(keptLists([])).toEqual({ old_image: '[]', old_video_thumb: '' })
})

test('each still travels right after its video, and is named after it', async () => {
  const uri = 'data:,content'
  const photo: MediaItem = { uri, name: 'a.jpg', video: false }
  const clip = (name: string): MediaItem => ({ uri, name, video: true, thumbnail: uri })
  const form = await toFormData({ 'image[]': [clip('a.final.mp4'), photo, clip('b.mp4')].map(mediaPart) })
  const parts = [...(form as unknown as Iterable<[string, File]>)]
  expect(parts.map(([field, { name, type }]) => `${field} ${name} ${type}`)).toEqual([
    'image[] a.final.mp4 video/mp4',
    'video_thumb[] thumb-a.jpg image/jpeg',
    'image[] a.jpg image/jpeg',
    'image[] b.mp4 video/mp4',
    'video_thumb[] thumb-b.jpg image/jpeg',
  ])
})
