import { expect, test } from 'vitest'
import { performerList, withToggled } from './performerList'

const row = (id: string, is_participate = '1') => ({ id, name: id, email: `${id}@band.example`, is_participate })
const [ana, bo, cy] = [row('Ana'), row('Bo', '0'), row('Cy')]
const dee = { name: 'Dee', email: 'dee@band.example' }
const draft = { oldParticipant: [ana, cy], participant: [dee] }

const marksOf = (performers: typeof draft, known = [ana, bo]) =>
  performerList(performers, known).map(({ who, isMarked }) => `${isMarked ? '+' : '-'}${who.name}`)

test('the list shows the draft, whatever the server knows', () => {
  expect(marksOf(draft)).toEqual(['+Ana', '-Bo', '+Cy', '+Dee'])
  expect(marksOf(draft, [])).toEqual(['+Ana', '+Cy', '+Dee'])
})

test('a box turns one mark, and takes out a new performer', () => {
  const press = (name: string) => {
    const rows = performerList(draft, [ana, bo]).filter(({ who }) => who.name === name)
    return marksOf(withToggled(draft, rows))
  }
  expect(press('Ana')).toEqual(['-Ana', '-Bo', '+Cy', '+Dee'])
  expect(press('Bo')).toEqual(['+Ana', '+Bo', '+Cy', '+Dee'])
  expect(press('Dee')).toEqual(['+Ana', '-Bo', '+Cy'])
})

test('the box in the heading turns every mark the other way', () => {
  expect(marksOf(withToggled(draft, performerList(draft, [ana, bo])))).toEqual(['-Ana', '+Bo'])
})
