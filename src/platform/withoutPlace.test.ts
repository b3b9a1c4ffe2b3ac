import { expect, test } from 'vitest'
import { withoutPlace } from './withoutPlace'

const box = (name: string, content: string) => {
  const length = new Uint8Array(4)
  new DataView(length.buffer).setUint32(0, 8 + content.length)
  return new Blob([length, name, content])
}

test('a film keeps all but the place where it was taken', async () => {
  const film = (place: string) =>
    new Blob([
      box('ftyp', 'qt  '),
      box('mdat', '+1.5-2.5 '.repeat(9)),
      box('moov', `${place}, iPhone`),
      box('free', ''),
    ])
  const hidden = await withoutPlace(film('+40.7309-074.2753+050.123/'))
  expect(await hidden.text()).toBe(await film('+00.0000-000.0000+000.000/').text())
})

test.each(['', 'webm, or anything else'])('"%s" stays as it is', async (content) => {
  expect(await (await withoutPlace(new Blob([content]))).text()).toBe(content)
})
