import { expect, test } from 'vitest'
import { caretIn } from './keepCaret.web'

test.each<[string, string, string, boolean?]>([
  ['a letter is left out', 'Ann2| Lee', 'Ann| Lee'],
  ['a letter is left out after a blank', 'Ann 2|Lee', 'Ann |Lee'],
  ['a phone number is grouped anew', '1239|-456', '123-9|45-6'],
  ['a card number is grouped anew', '421|42 4242', '421|4 2424 2'],
  ['the text ends there', '1234|', '123-4|'],
  ['a hyphen in front of it was deleted', '123|456', '123|-456', true],
  ['a hyphen behind it was deleted', '123|456', '123-|456'],
])('when %s, the caret of %s is at %s', (_, typed, shown, goesBack) => {
  const caret = caretIn(shown.replace('|', ''), typed.split('|')[1]!, goesBack)
  expect(caret).toBe(shown.indexOf('|'))
})
