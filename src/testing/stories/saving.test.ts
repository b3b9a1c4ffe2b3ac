import { readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { expect, test } from 'vitest'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { isSame } from '@/core/isSame'
import { checkSession } from '@/core/session/checkSession'
import { pauseSession } from '@/core/session/session'
import { setUserCurrentLocation } from '@/core/session/userSlice'
import { BackgroundUploadActions, openUploads } from '@/toolkit/upload/backgroundUpload'
import { idOf } from '@/toolkit/upload/mediaItems'
import { sendUpload } from '@/toolkit/upload/sendUpload'
import type { MediaItem } from '@/toolkit/upload/types'
import { savedForms, type SavedForm } from '../savedForms'
import { standInScreens } from '../standInScreens'
import { startStory, type Story } from './startStory'

/** `STORIES=300` tells so many of each kind, and `-t "job, story 17:"` one again. */
const stories = Array.from({ length: Number(process.env.STORIES ?? 5) }, (_, place) => place + 1)

/** What can become of a request. With the last two, the login ends before its answer arrives. */
const fates = ['answered', 'answered', 'unanswered', 'lost', 'expired', 'paused'] as const
type Fate = (typeof fates)[number]

/** What a form holds, or a record. */
interface Version {
  words: string
  /** By their numbers. */
  photos: number[]
}

const webp = Buffer.from('UklGRhIAAABXRUJQVlA4TAYAAAAvQWxvAGs=', 'base64')

/** Each number is another photo, and its last byte. */
function photoOf(number: number): MediaItem {
  const bytes = Buffer.concat([webp, Buffer.from([number])])
  return { uri: `data:image/webp;base64,${bytes.toString('base64')}`, name: 'photo.webp', video: false }
}

/** Somebody on a bad connection, and what the server has of the one thing that they save. */
function startWriter({ who, stored }: SavedForm, { app, backend, db, log, one }: Story) {
  /** Sends something to a path, and tells whether the app and the server take it for done. */
  async function send(path: string, fate: Fate, press: () => Promise<unknown>) {
    let [isOver, hasArrived] = [false, false]
    app.intercept(path, async (pass) => {
      if (isOver) return pass()
      if (fate === 'lost') throw new Error('Lost on its way.')
      const answer = await pass()
      hasArrived = ((await answer.clone().json()) as { status: boolean }).status
      if (fate === 'unanswered') throw new Error('Lost.')
      if (fate === 'expired' || fate === 'paused') await logInAgain(fate)
      return answer
    })
    const isDone = !!(await press())
    isOver = true
    log.push(`${path} ${fate}: ${isDone ? 'done' : 'not done'}`)
    return { isDone, hasArrived }
  }

  async function logInAgain(end: 'expired' | 'paused') {
    db.run('DELETE FROM session')
    if (end === 'paused') app.dispatch(pauseSession())
    else await app.dispatch(checkSession())
    await app.logIn(who)
  }

  async function upload(fate: Fate = one(fates)) {
    if (!app.state().backgroundUpload.apiUploadData) app.dispatch(BackgroundUploadActions.retryUploads())
    const next = app.state().backgroundUpload.apiUploadData
    if (next) await send(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD, fate, () => app.dispatch(sendUpload(next)))
  }

  return {
    send,
    logInAgain,
    upload,
    async uploadAll() {
      const isOpen = () => openUploads(app.state().backgroundUpload).length > 0
      for (let tries = 0; tries < 20 && isOpen(); tries++) await upload('answered')
      expect(isOpen(), log.join('\n')).toBe(false)
    },
    records() {
      const { table, id, words, pictures } = stored
      const rows = db.all<Record<'id' | 'words' | 'pictures', string>>(
        `SELECT ${id} AS id, ${words} AS words, ${pictures} AS pictures FROM ${table} WHERE ${words} LIKE '%Word%'`,
      )
      return rows.map((row) => {
        const files = row.pictures.startsWith('[') ? (JSON.parse(row.pictures) as string[]) : [row.pictures]
        const photos = files.map((file) => readFileSync(join(backend.uploads, basename(file))).at(-1)!).sort()
        return { id: row.id, version: { words: row.words.replace(/<\/?div>/g, ''), photos } }
      })
    },
  }
}

const runs = Object.keys(savedForms).flatMap((name) => stories.map((seed) => [name, seed] as const))

test.each(runs)('%s, story %i: one record holds what was sent last, and is paid for once', async (name, seed) => {
  const kind = savedForms[name]!
  const story = await startStory(seed)
  const { app, backend, log, crashes, one } = story
  const { send, logInAgain, upload, uploadAll, records } = startWriter(kind, story)
  const screens = standInScreens()
  await app.logIn(kind.who)
  app.dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))

  const numbers = new Map<string, number>()
  const takePhoto = () => {
    const photo = photoOf(numbers.size + 1)
    numbers.set(idOf(photo), numbers.size + 1)
    return photo
  }

  /** What the record has to be. */
  let wanted: Version | undefined
  for (let visit = 0; visit < 3; visit++) {
    const form = app.openForm(`form ${visit}`)
    screens.open(`form ${visit}`)
    const path = kind.paths[wanted ? 1 : 0]
    log.push(`--- ${wanted ? 'edit' : 'new'}`)
    let words = wanted?.words ?? 'Word'
    const shown = (): Version => {
      // A single picture has another name once it is stored. One whose upload is sent again may show twice.
      const photos = kind.pictures(form).map((item) => numbers.get(idOf(item)) ?? wanted!.photos[0]!)
      return { words, photos: [...new Set(photos)].sort() }
    }
    if (wanted) {
      await kind.edit(form, records()[0]!.id)
      expect(shown(), log.join('\n')).toEqual(wanted)
    } else {
      await kind.begin(form)
      kind.write(form, words)
      kind.show(form, [takePhoto()])
    }

    /** What was sent last, the last of it that has arrived, and the last without an answer. */
    let [sent, arrived, lost]: (Version | undefined)[] = []
    let isSaved = false
    for (let step = 0; !isSaved; step++) {
      const isLast = step > 15
      expect(step, [...log, ...app.toasts].join('\n')).toBeLessThan(20)
      const what = isLast
        ? 'send'
        : one(['write', 'add', 'remove', 'upload', 'refused', 'login', 'send', 'send', 'leave'])
      const pictures = kind.pictures(form)
      if (what === 'write') kind.write(form, (words = `Word ${one([1, 2, 3])}`))
      if (what === 'add' && pictures.length < 4) kind.show(form, [takePhoto(), ...pictures])
      if (what === 'remove' && shown().photos.length > 1) {
        const removed = idOf(one(pictures))
        const others = pictures.filter((item) => idOf(item) !== removed)
        kind.show(form, others)
      }
      if (what === 'upload') await upload()
      if (what === 'login') await logInAgain('expired')
      if (what === 'refused') {
        kind.write(form, 'x'.repeat(100_000))
        expect((await send(path, 'answered', () => kind.send(form))).isDone, log.join('\n')).toBe(false)
        kind.write(form, words)
        sent = undefined
      }
      if (what === 'send') {
        sent = shown()
        const { isDone, hasArrived } = await send(path, isLast ? 'answered' : one(fates), () => kind.send(form))
        if (hasArrived) arrived = sent
        if (isDone) wanted = sent
        else lost = sent
        isSaved = isDone
      }
      if (what === 'leave' && lost && visit < 2) break
    }

    app.toasts.splice(0)
    screens.leave()
    if (!isSaved && arrived) {
      const missing = ' But your last changes have not been saved.'
      await screens.whenOnline(() =>
        expect(app.toasts, log.join('\n')).toEqual([expect.stringMatching(/successfully\./)]),
      )
      if (sent?.words !== arrived.words) expect(app.toasts[0], log.join('\n')).toContain(missing)
      else if (isSame(sent, arrived)) expect(app.toasts[0], log.join('\n')).not.toContain(missing)
      await uploadAll()
      const { version } = records()[0]!
      expect(version.words, log.join('\n')).toBe(arrived.words)
      // The photos of a new record follow as they were last.
      if (!wanted && kind.stored.pictures === 'media') expect(version.photos, log.join('\n')).toEqual(lost!.photos)
      wanted = version
    }
    await upload()
    await upload()
  }

  await uploadAll()
  const told = [...log, ...app.toasts].join('\n')
  expect(
    records().map(({ version }) => version),
    told,
  ).toEqual([wanted])
  expect(readdirSync(backend.uploads), told).toHaveLength(wanted!.photos.length)
  expect(backend.chargesOf(kind.who), told).toHaveLength(kind.isPaid ? 1 : 0)
  expect(crashes, told).toEqual([])
  for (const question of app.questions) expect(question, told).not.toMatch(/this one as well/)
})
