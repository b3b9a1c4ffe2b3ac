/*
 * Runs tables of texts through the checks, which answer yes or no, and the input filters, which
 * return what a field keeps. The phone tests also feed each result back in, as typing does,
 * because a filter has to cope with its own output.
 */
import { describe, expect, test } from 'vitest'
import * as check from './validators'

describe('validators', () => {
  const { validateEmailSecond: email, ValidationOfDecimalPrice: price } = check
  // A value that isn't a string fails before its pattern is tried. The name pattern accepts no
  // letters at all, so '' passes there, while a price needs digits on both sides of its dot.
  test.each([
    [email, ['ann@mail.example', 'a.b+c@sub.mail.example', '"ann lee"@mail.example', 'ann@[127.0.0.1]'], true],
    [email, ['', 'ann', 'ann@mail', 'ann@mail.c', '.ann@mail.example', 'a..b@mail.example', 'a b@mail.example'], false],
    [email, ['ann@@mail.example', 'ann@mail.example ', '<ann@mail.example>', undefined], false],
    [price, ['12', '12.5', '12.50', '0'], true],
    [price, ['', '12.', '.5', '1.234', '-1', '1,5', undefined], false],
    [check.validateNameReturnTOF, ['Ann Lee', '', '  '], true],
    [check.validateNameReturnTOF, ['Zoë', 'Ann2', undefined], false],
    [check.checkForVicinoraInString, ['Vicinora', 'myVICINORAshop'], true],
    [check.ValidateUSPhoneNumber, ['123-456-7890'], true],
    [check.ValidateUSPhoneNumber, ['1234567890', '123-456-78901'], false],
  ])('%o says of %j: %s', (validate, texts, answer) => {
    // The second argument names the text that failed, since a row holds several.
    for (const text of texts) expect(validate(text), String(text)).toBe(answer)
  })
})

describe('input filters', () => {
  // Without a match `ValidateInputNumber` returns 'abc' whole, but `keepDigits` returns ''. A
  // comma goes only before exactly three digits, so '12,50' stops at 12.
  test.each([
    [check.ValidateInputNumber, 'a12b34', '12'],
    [check.ValidateInputNumber, 'abc', 'abc'],
    [check.toPhoneDigits, '973-555-0102', '9735550102'],
    [check.toPhoneDigits, '+1 (973) 555-0102 ', '9735550102'],
    [check.keepDigits, 'a12b34', '12'],
    [check.keepDigits, 'abc', ''],
    [check.keepDigits, '1,250 seats', '1250'],
    [check.ValidateInputNumberDot, '12.5x', '12.5'],
    [check.ValidateInputNumberDot, '1.2.3', '1.2'],
    [check.ValidateInputNumberDot, 'x12', ''],
    [check.ValidateInputNumberDot, ' $1,250,000.50 each', '1250000.50'],
    [check.ValidateInputNumberDot, '12,50', '12'],
    [check.ValidateInputTextAndSpace, 'Ann 2 Lee', 'Ann '],
    [check.ValidateInputTextNumberSpace, 'ab-c', 'ab'],
    [check.ValidateInputTextAddress, '12 Elm St. #4/b, A+B-C; x', '12 Elm St. #4/b, A+B-C'],
    [check.asTyped(check.ValidateInputTextAddress), "18 St. John's Place", '18 St. Johns Place'],
    [check.ValidateQuantityInput, '123', '12'],
    [check.ValidateInputDecimalPrice, '.5', ''],
    [check.ValidateInputDecimalPrice, '1.234', '1.234'],
    [check.ValidateInputNumberDot, undefined, ''],
  ])('%o keeps of %j: %j', (filter, typed, kept) => expect(filter(typed)).toBe(kept))

  test('a phone number gets its hyphens digit by digit', () => {
    // Each digit is added to the last result, hyphens included.
    const shown = [...'1234567890'].reduce<string[]>((seen, digit) => {
      return [...seen, check.toUSPhoneNumber((seen.at(-1) ?? '') + digit)]
    }, [])
    expect(shown.slice(2)).toEqual([
      '123',
      '123-4',
      '123-45',
      '123-456',
      '123-456-7',
      '123-456-78',
      '123-456-789',
      '123-456-7890',
    ])
    // Empty groups are left out, so deleting the 4 of 123-4 takes the hyphen along.
    expect(check.toUSPhoneNumber('123-')).toBe('123')
  })

  test.each(['1234567890', '+11234567890', '(123) 456-7890', ' +1 123 456 7890 ', '123.456.7890'])(
    '%s, typed or filled in by a browser, gets them too',
    (whole) => {
      expect(check.toUSPhoneNumber(whole)).toBe('123-456-7890')
      // Typed with +1, ten digits first show as 112-345-6789; the eleventh makes the leading 1 a
      // country code, which is dropped.
      expect([...whole].reduce((kept, key) => check.toUSPhoneNumber(kept + key), '')).toBe('123-456-7890')
    },
  )

  // The blanks around a removed emoji stay, so two stand before #1.
  test.each([
    ['Café 12 € © 😀', 'Café 12 € © '],
    ['👩‍👩‍👧‍👦 family', ' family'],
    ['🇺🇸🏴󠁧󠁢󠁳󠁣󠁴󠁿 1️⃣ #1', ' #1'.padStart(4)],
    ['👍🏽☝🏽❤️‍🔥🤷🏽‍♀️!', '!'],
  ])('%s without its emojis', (text, kept) => expect(check.checkEmojiForDescribeText(text)).toBe(kept))
})
