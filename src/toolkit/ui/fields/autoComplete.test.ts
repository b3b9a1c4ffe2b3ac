import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Platform } from 'react-native'
import { afterEach, expect, test } from 'vitest'
import { autoCompleteOf } from './autoComplete'

const reactNative = join(import.meta.dirname, '../../../../node_modules/react-native')
const textInput = readFileSync(join(reactNative, 'Libraries/Components/TextInput/TextInput.js'), 'utf8')
const manager = 'ReactAndroid/src/main/java/com/facebook/react/views/textinput/ReactTextInputManager.kt'
const textInputManager = readFileSync(join(reactNative, manager), 'utf8')

/** What Android is told to fill in: the installed React Native translates a name in JavaScript, and again in Kotlin. */
function hintFor(kind: string) {
  const [, names = ''] = textInput.split('autoCompleteWebToAutoCompleteAndroidMap = {')
  const name = new RegExp(`^  '?${kind}'?: '(.+)',$`, 'm').exec(names.split('}')[0]!)?.[1] ?? kind
  return new RegExp(`"${name}" to\\s+HintConstants.AUTOFILL_HINT_(\\w+)`).exec(textInputManager)?.[1]
}

/** Of iPhones, the kind of content that it has for a name. */
function contentFor(kind: string) {
  const [, names = ''] = textInput.split('autoCompleteWebToTextContentTypeMap = {')
  return new RegExp(`^  '?${kind}'?: '(.+)',$`, 'm').exec(names.split('}')[0]!)?.[1]
}

const { OS } = Platform
afterEach(() => void (Platform.OS = OS))

test.each([
  ['address-line1', 'POSTAL_ADDRESS_STREET_ADDRESS'],
  ['address-line2', 'POSTAL_ADDRESS_EXTENDED_ADDRESS'],
  ['cc-name', 'PERSON_NAME'],
  ['postal-code', 'POSTAL_CODE'],
] as const)('Android fills %s with what it calls %s', (kind, hint) => {
  Platform.OS = 'android'
  expect(hintFor(autoCompleteOf(kind)!)).toBe(hint)
})

test.each([
  ['tel-national', 'telephoneNumber'],
  ['address-line1', 'streetAddressLine1'],
  ['cc-name', 'creditCardName'],
] as const)('iPhones fill %s with their %s', (kind, content) => {
  Platform.OS = 'ios'
  expect(contentFor(autoCompleteOf(kind)!)).toBe(content)
})
