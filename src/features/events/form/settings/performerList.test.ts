import { expect, test } from 'vitest'
import { performerList, withToggled } from './performerList'

const row = (id: string, is_participate = '1') => ({ id, name: id, email: `${id}@band.example`, is_participate })
const [ana, bo, cy] = [row('Ana'), row('Bo', '0'), row('Cy')]
const dee = { name: 'Dee', email: 'Dee@band.example' }
const performers = [ana, cy, dee]

const marksOf = (participant: Parameters<typeof withToggled>[0], known = [ana, bo]) =>
  performerList(participant, known, [ana]).map(({ who, isMarked }) => `${isMarked ? '+' : '-'}${who.name}`)

test('the list shows the draft, whatever the server knows', () => {
  expect(marksOf(performers)).toEqual(['+Ana', '-Bo', '+Cy', '+Dee'])
  expect(marksOf(performers, [])).toEqual(['+Ana', '+Cy', '+Dee'])
  // The answer to a first save was lost, and somebody has joined by the code.
  expect(marksOf(performers, [ana, bo, row('Dee'), row('Eve')])).toEqual(['+Ana', '-Bo', '+Cy', '+Dee'])
})

test('a box turns one mark, and takes out a new performer', () => {
  const press = (name: string) => {
    const rows = performerList(performers, [ana, bo], [ana]).filter(({ who }) => who.name === name)
    return marksOf(withToggled(performers, rows))
  }
  expect(press('Ana')).toEqual(['-Ana', '-Bo', '+Cy', '+Dee'])
  expect(press('Bo')).toEqual(['+Ana', '+Bo', '+Cy', '+Dee'])
  expect(press('Dee')).toEqual(['+Ana', '-Bo', '+Cy'])
})

test('the box in the heading turns every mark the other way', () => {
  expect(marksOf(withToggled(performers, performerList(performers, [ana, bo], [ana])))).toEqual(['-Ana', '+Bo'])
})
