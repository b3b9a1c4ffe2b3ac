import { expect, test } from 'vitest'
import { performerList, withAdded, withToggled } from './performerList'

const row = (id: string, is_participate = '1') => ({ id, name: id, email: `${id}@band.example`, is_participate })
const [ana, bo, cy] = [row('Ana'), row('Bo', '0'), row('Cy')]
const dee = { name: 'Dee', email: 'Dee@band.example' }
const performers: Parameters<typeof performerList>[0] = [ana, cy, dee]

const marksOf = (participant: typeof performers, known = [ana, bo]) =>
  performerList(participant, known, [ana]).map(({ who, isMarked }) => `${isMarked ? '+' : '-'}${who.name}`)

test('the list shows the draft, whatever the server knows', () => {
  expect(marksOf(performers)).toEqual(['+Ana', '-Bo', '+Cy', '+Dee'])
  expect(marksOf(performers, [])).toEqual(['+Ana', '+Cy', '+Dee'])
  // The answer to a first save was lost, and somebody has joined by the code.
  expect(marksOf(performers, [ana, bo, row('Dee'), row('Eve')])).toEqual(['+Ana', '-Bo', '+Cy', '+Dee'])
})

test('whoever is added anew has the new name, once', () => {
  const renamed = withAdded(performers, [{ name: 'Anna', email: ana.email }])
  expect([renamed.length, marksOf(renamed)]).toEqual([3, ['+Anna', '-Bo', '+Cy', '+Dee']])
})

/** Presses the boxes of all rows, or of one. */
function press(participant: typeof performers, name?: string) {
  const rows = performerList(participant, [ana, bo], [ana])
  return withToggled(rows, name ? rows.filter(({ who }) => who.name === name) : rows)
}

test('a box turns one mark, and that in the heading every one. A new performer without a mark is gone', () => {
  expect(marksOf(press(performers, 'Bo'))).toEqual(['+Ana', '+Bo', '+Cy', '+Dee'])
  expect(marksOf(press(performers, 'Dee'))).toEqual(['+Ana', '-Bo', '+Cy'])
  expect(marksOf(press(performers))).toEqual(['-Ana', '+Bo'])
})

test('a box that is pressed twice has changed nothing that anybody could lose', () => {
  for (const name of ['Ana', 'Bo']) expect(press(press(performers, name), name)).toEqual(performers)
})
