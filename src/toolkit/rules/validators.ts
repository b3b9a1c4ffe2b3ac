type Check = (text: string | null | undefined) => boolean

const matches =
  (pattern: RegExp): Check =>
  (text) =>
    typeof text === 'string' && pattern.test(text)

export const validateEmailSecond = matches(
  /^(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(?:\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-z\d-]+\.)+[a-z]{2,})$/i,
)
/** Letters and spaces only. */
export const validateNameReturnTOF = matches(/^[a-z\s]*$/i)
/** People may not use the company's name as theirs. */
export const checkForVicinoraInString = matches(/vicinora/i)
export const ValidateUSPhoneNumber = matches(/^\d{3}-\d{3}-\d{4}$/)
/** A price with no, one or two decimals. */
export const ValidationOfDecimalPrice = matches(/^\d+(?:\.\d{1,2})?$/)

/** What a field keeps of the text just typed. */
export type InputFilter = (text: string | null | undefined) => string

const keep =
  (pattern: RegExp): InputFilter =>
  (text) =>
    text?.match(pattern)?.[0] ?? text ?? ''

/** A written number without its dollar sign and the commas of its thousands: "$1,250.00" is 1250.00. */
export const plainNumber: InputFilter = (text) =>
  (text ?? '').replace(/^[\s$]+/, '').replace(/(\d),(?=\d{3}(?!\d))/g, '$1')

/** The first run of digits; a text without digits stays as it is. */
export const ValidateInputNumber = keep(/\d+/)
/** A whole number, and nothing of a text without digits. */
export const keepDigits: InputFilter = (text) => plainNumber(text).match(/\d+/)?.[0] ?? ''
/** An amount: digits and one dot. */
export const ValidateInputNumberDot: InputFilter = (text) => plainNumber(text).match(/^\d*\.?\d*/)?.[0] ?? ''
export const ValidateInputTextAndSpace = keep(/^[a-z\s]*/i)
export const ValidateInputTextNumberSpace = keep(/^[a-z\d\s]*/i)
export const ValidateInputTextAddress = keep(/^[a-z\d\s\-,+#/.]*/i)
/**
 * The same of a text that was pasted, filled in by the phone or changed in its middle as of one that was typed: these would
 * drop all that follows the apostrophe of "18 St. John's Place".
 */
export const asTyped =
  (filter: InputFilter): InputFilter =>
  (text) =>
    [...(text ?? '')].reduce((kept, letter) => filter(kept + letter), '')
export const ValidateQuantityInput = keep(/\d{1,2}/)
/** Prices are checked when the form is sent; only a leading dot never enters the field. */
export const ValidateInputDecimalPrice: InputFilter = (text) => (text?.startsWith('.') ? '' : (text ?? ''))

/** Groups the digits of a phone number, however they are typed or filled in: 123-456-7890. More than ten stay as they are. */
export function toUSPhoneNumber(text: string): string {
  const digits = toPhoneDigits(text)
  if (digits.length > 10) return text
  return [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6)].filter(Boolean).join('-')
}

/** A phone number's ten digits, however it was written: "+1 (555) 123-4567" is 5551234567. */
export const toPhoneDigits: InputFilter = (text) => (text ?? '').replace(/\D/g, '').replace(/^1(?=\d{10})/, '')

/** What is drawn as an emoji, with skin tone, flag and joined parts. Signs such as © are text without a selector. */
const emoji =
  /[0-9#*]\uFE0F?\u20E3|(?:\p{Emoji_Presentation}|\p{Extended_Pictographic}(?=\uFE0F|\p{Emoji_Modifier}))[\p{Emoji_Modifier}\uFE0F\u{E0020}-\u{E007F}]*(?:\u200D\p{Extended_Pictographic}[\p{Emoji_Modifier}\uFE0F]*)*/gu

/** The text without its emojis. */
export const checkEmojiForDescribeText = (text: unknown): string =>
  typeof text === 'string' ? text.replace(emoji, '') : ''
