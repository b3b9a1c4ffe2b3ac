import { expect, test } from 'vitest'
import type { Field } from './field'
import {
  cents,
  choice,
  commaList,
  date,
  dateTime,
  decimal,
  exactText,
  file,
  flag,
  id,
  json,
  list,
  page,
  record,
  text,
  time,
  whole,
} from './fields'

const options = json(list(record({ type: id, price: cents, is_new: flag }), 2))

test.each<[Field<unknown>, unknown, unknown]>([
  [text(5), ' Hello ', 'Hello'],
  [exactText(7), ' Hello ', ' Hello '],
  [text(5).optional, '', undefined],
  [text(5).clearable(''), '', ''],
  [text(5).clearable(''), undefined, undefined],
  [options.clearable([]), '', []],
  [flag, '1', true],
  [flag, '0', false],
  [flag, undefined, false],
  [page, undefined, 1],
  [whole(0, 9).or(5), '0', 0],
  [decimal(-90, 90), '-40.5', -40.5],
  [cents, '19.99', 1999],
  [cents, '1.006', 101],
  [cents, '7.', 700],
  [date, '2028-02-29', '2028-02-29'],
  [time, '23:59', '23:59'],
  [dateTime, '2026-03-01 17:05:00', '2026-03-01 17:05:00'],
  [commaList(id, 3), '3,14', ['3', '14']],
  [commaList(id, 3), '', []],
  [options, '[{"type":7,"price":1.5,"is_new":true,"owner":"me"}]', [{ type: '7', price: 150, is_new: true }]],
])('case %#: a field reads what was sent', (field, sent, value) => {
  expect(field.read(sent, 'value')).toEqual(value)
})

test.each<[Field<unknown>, unknown, string]>([
  [text(5), undefined, 'The value is missing.'],
  [text(5), '  ', 'The value is missing.'],
  [text(5).optional, 'Hello!', 'The value is too long: 5 characters at most.'],
  [text(5).saying('Too long.').or(''), 'Hello!', 'Too long.'],
  [whole(1, 9), '10', 'The value must be between 1 and 9.'],
  [commaList(id, 2), '1,2,3', 'The value list is too long: 2 at most.'],
  [options, '[{},{},{}]', 'The value list is too long: 2 at most.'],
  [options, '[{"type":"7"}]', 'The price is missing.'],
  [options, '[{"type":{"toString":1},"price":1}]', 'The type is not valid.'],
])('case %#: a refusal says what is wrong', (field, sent, message) => {
  expect(() => field.read(sent, 'value')).toThrow(message)
})

test.each<[Field<unknown>, string[]]>([
  [text(5), ['a\0b']],
  [id, ['../1', '1 OR 1', '1'.repeat(101)]],
  [choice('1', '2'), ['3', 'constructor']],
  [flag, ['2', 'constructor']],
  [whole(0, 99), ['1.5', '1e1', '0x1']],
  [cents, ['-1', '1e3', '1,50', '1.2.3', '.', 'NaN', '9'.repeat(20)]],
  [date, ['2026-02-29', '2026-13-01', '1/2/2026']],
  [time, ['24:00', '9:00']],
  [dateTime, ['2026-03-01', '2026-03-01 17:61:00']],
  [options, ['[', '{}', '[1]', '[[]]', '['.repeat(100_000)]],
  [file('picture'), ['somebody-elses.jpg']],
])('case %#: what is malformed is refused', (field, malformed) => {
  for (const sent of malformed) expect(() => field.read(sent, 'value'), sent).toThrow('The value is not valid.')
})
