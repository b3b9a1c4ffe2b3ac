import { expect, test } from 'vitest'
import { toFormData } from '@/core/api/fields'
import { idOf, keptLists, mediaFromRecord, mediaPart } from './mediaItems'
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

test('each file travels under its id, and a still right after its video, which it is named after', async () => {
  const item = (name: string): MediaItem => ({ uri: `data:,${name}`, name, video: false })
  const clip = (name: string): MediaItem => ({ ...item(name), video: true, thumbnail: 'data:,still' })
  const media = [clip('a #1.final.mp4'), item('a.jpg'), clip('b.mp4')]
  const form = await toFormData({ 'image[]': media.map(mediaPart) })
  const parts = [...(form as unknown as Iterable<[string, File]>)]
  const [first, photo, second] = media.map(idOf)
  expect(parts.map(([field, { name, type }]) => `${field} ${name} ${type}`)).toEqual([
    `image[] ${first}-a--1-final.mp4 video/mp4`,
    `video_thumb[] thumb-${first}-a--1-final.jpg image/jpeg`,
    `image[] ${photo}-a.jpg image/jpeg`,
    `image[] ${second}-b.mp4 video/mp4`,
    `video_thumb[] thumb-${second}-b.jpg image/jpeg`,
  ])
})

test('a photo that the phone has moved is still the same one', () => {
  const [before, after, other] = ['old/a.jpg', 'new/a.jpg', 'new/b.jpg'].map((uri) =>
    idOf({ uri: `file:///${uri}`, video: false }),
  )
  expect([after === before, other === before]).toEqual([true, false])
})
