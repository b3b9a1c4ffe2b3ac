import { expect, test } from 'vitest'
import { webAddress } from './links'

test.each([
  [' https://meet.example.com/x ', 'https://meet.example.com/x'],
  ['meet.example.com?next=https://b.example', 'https://meet.example.com?next=https://b.example'],
  ['Join at https://meet.example.com/x Passcode: 12', 'https://meet.example.com/x'],
  ['see\nwww.example.com', 'https://www.example.com'],
  ['Join at https://meet.example.com/x, please.', 'https://meet.example.com/x'],
  ['www.example.com/menu).', 'https://www.example.com/menu'],
  ['example.com/Bread_(food)', 'https://example.com/Bread_(food)'],
  ['javascript:alert(1)', 'https://javascript:alert(1)'],
])('the link "%s" opens %s', (typed, address) => expect(webAddress(typed)).toBe(address))
