import { Refusal } from './api/answers'
import type { Field } from './api/field'
import { PrivateFile, Upload } from './api/uploads'

/** For tests: each kind of field lets some of these through, and most of them are not what its handler hopes for. */
const oddValues = [
  '1',
  '0',
  '',
  '2',
  '-1',
  '0.001',
  '999999999999',
  '100000',
  '25000',
  '07040',
  '2026-03-01',
  '17:05',
  '2026-03-01 17:05:00',
  'miles',
  'story',
  'constructor',
  '__proto__',
  `'"%\\`,
  '\ud800',
  'a '.repeat(100),
  'null',
  '[]',
  '{}',
  '5',
  'ITEM is fake.',
  'buyer',
  '{"type":"CHAT","chat_str":{"toString":1}}',
  '110000000',
  new Upload('photo.jpg', 'picture', 'photo.jpg'),
  new PrivateFile(Buffer.from('photo')),
]

/** Whether a field takes a value, and what its handler then gets. */
export function readAs(field: Field<unknown>, sent: unknown): [value: unknown] | [] {
  try {
    return [field.read(sent, 'field')]
  } catch (error) {
    if (error instanceof Refusal) return []
    throw error
  }
}

/** Those of the odd values that a field lets through, as they are sent. */
export const passing = (field: Field<unknown>) =>
  oddValues.map((value) => (field.traits.most ? [value] : value)).filter((sent) => readAs(field, sent).length)
