import { expect, test } from 'vitest'
import { setUserCurrentLocation } from './core/session/userSlice'
import { savedForms } from './testing/savedForms'
import { startApp } from './testing/startApp'
import { sendUpload } from './toolkit/upload/sendUpload'

const photo = { uri: 'data:image/webp;base64,UklGRhIAAABXRUJQVlA4TAYAAAAvQWxvAGs=', name: 'a.webp', video: false }

const saves = Object.keys(savedForms).flatMap((name) => [
  [`a new ${name}`, name, true] as const,
  [`an edited ${name}`, name, false] as const,
])

test.each(saves)('%s is saved with its photo, however little an existing server answers', async (_, name, isNew) => {
  const kind = savedForms[name]!
  const app = await startApp()
  await app.logIn(isNew ? kind.who : 'theo')
  app.dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))
  app.beLean()
  const form = app.openForm('form')
  await (isNew ? kind.begin(form) : kind.edit(form, kind.theos))
  const { table, words, pictures } = kind.stored
  const count = () => app.backend.db.all(`SELECT 1 FROM ${table}`).length
  const [before, known] = [kind.pictures(form), count()]
  kind.write(form, 'As good as new')
  kind.show(form, [photo, ...before])
  expect(await kind.send(form), app.toasts.join()).toBeTruthy()
  expect(app.state().records.createdAt, 'no list loads again').not.toEqual({})
  for (let next; (next = app.state().backgroundUpload.apiUploadData);) await app.dispatch(sendUpload(next))

  expect(count()).toBe(isNew ? known + 1 : known)
  const stored = app.backend.db.get<{ pictures: string }>(
    `SELECT ${pictures} AS pictures FROM ${table} WHERE ${words} LIKE '%As good as new%'`,
  )!.pictures
  // Some have only one.
  expect(stored.match(/\.(webp|mp4)/g)).toHaveLength(stored.startsWith('[') ? before.length + 1 : 1)
})
