import type { CardPart } from './types'

/** A card as its three fields show it. */
export type TypedCard = Record<CardPart, string>

interface Layout {
  lengths: number[]
  /** After how many digits a blank follows. */
  gaps: number[]
  code: number
}

const usual: Layout = { lengths: [16], gaps: [4, 8, 12], code: 3 }

/** The brands whose cards differ from the usual one, by their first digits. */
const layouts: [RegExp, Layout][] = [
  [/^3[47]/, { lengths: [15], gaps: [4, 10], code: 4 }],
  [/^3(0[0-5]|[689])/, { lengths: [14, 16], gaps: [4, 10], code: 3 }],
  [/^62/, { lengths: [16, 17, 18, 19], gaps: [4, 8, 12, 16], code: 3 }],
]

export const digitsOf = (text: string) => text.replace(/\D/g, '')

const layoutOf = (number: string) => layouts.find(([start]) => start.test(digitsOf(number)))?.[1] ?? usual

function formatNumber(text: string) {
  const { lengths, gaps } = layoutOf(text)
  const digits = digitsOf(text).slice(0, Math.max(...lengths))
  return digits.replace(/\d/g, (digit, index: number) => (gaps.includes(index) ? ` ${digit}` : digit))
}

function formatExpiry(text: string) {
  // A browser may fill in "04/2028", and a person may type "1/" for January.
  const short = text.replace(/^(\d\d?)\s*\/\s*20(\d\d)$/, '$1/$2').replace(/^([2-9]|1(?=\/))/, '0$1')
  const digits = digitsOf(short).slice(0, 4)
  return digits.length > 2 ? `${digits.slice(0, 2)}/${digits.slice(2)}` : digits
}

/** What the fields show for what was typed. */
export const formatCard = ({ number, expiry, cvc }: TypedCard): TypedCard => ({
  number: formatNumber(number),
  expiry: formatExpiry(expiry),
  cvc: digitsOf(cvc).slice(0, layoutOf(number).code),
})

/** The check digit catches a mistyped number. */
function hasCheckDigit(digits: string) {
  const sum = [...digits].reverse().reduce((total, digit, index) => {
    const value = Number(digit) * (index % 2 ? 2 : 1)
    return total + (value > 9 ? value - 9 : value)
  }, 0)
  return sum % 10 === 0
}

/** A card is good until the end of its month. */
function isCurrent(expiry: string, now: Date) {
  const [, month, year] = /^(0[1-9]|1[0-2])\/(\d\d)$/.exec(expiry) ?? []
  return month !== undefined && new Date(2000 + Number(year), Number(month)) > now
}

/** The first field that is incomplete or wrong. */
export function wrongPartOf({ number, expiry, cvc }: TypedCard, now = new Date()): CardPart | undefined {
  const { lengths, code } = layoutOf(number)
  const digits = digitsOf(number)
  if (!lengths.includes(digits.length) || !hasCheckDigit(digits)) return 'number'
  if (!isCurrent(expiry, now)) return 'expiry'
  return cvc.length === code ? undefined : 'cvc'
}
