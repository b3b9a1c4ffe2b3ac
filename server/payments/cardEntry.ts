import { declined, PaymentError } from './paymentError'
import { findTestCard } from './testCards'

/** A card as typed. It exists only while a request is answered. */
export interface CardEntry {
  number: string
  exp_month: string
  exp_year: string
  cvc?: string
}

const invalid = (code: string, param: string, message: string) => new PaymentError(message, { code, param })

/** The check digit that catches a mistyped number. */
function hasCheckDigit(number: string) {
  const sum = [...number].reverse().reduce((total, digit, index) => {
    const value = Number(digit) * (index % 2 ? 2 : 1)
    return total + (value > 9 ? value - 9 : value)
  }, 0)
  return sum % 10 === 0
}

/** A card is good until the end of its month. */
export function hasExpired({ exp_month, exp_year }: { exp_month: number; exp_year: number }) {
  const now = new Date()
  return exp_year < now.getFullYear() || (exp_year === now.getFullYear() && exp_month < now.getMonth() + 1)
}

/** What may be kept of a card, or a `PaymentError` that names the wrong field. */
export function checkCard({ number, exp_month, exp_year, cvc }: CardEntry) {
  const digits = number.replace(/[\s-]/g, '')
  if (!/^\d{12,19}$/.test(digits) || !hasCheckDigit(digits)) {
    throw invalid('incorrect_number', 'number', 'Your card number is incorrect.')
  }
  const month = Number(exp_month)
  if (!Number.isInteger(month) || month < 1 || month > 12) {
    throw invalid('invalid_expiry_month', 'exp_month', "Your card's expiration month is invalid.")
  }
  const year = /^\d{2}$/.test(exp_year) ? 2000 + Number(exp_year) : Number(exp_year)
  const thisYear = new Date().getFullYear()
  if (!Number.isInteger(year) || year < thisYear || year > thisYear + 50) {
    throw invalid('invalid_expiry_year', 'exp_year', "Your card's expiration year is invalid.")
  }
  if (hasExpired({ exp_month: month, exp_year: year })) {
    throw invalid('invalid_expiry_month', 'exp_month', "Your card's expiration month is invalid.")
  }
  const card = findTestCard(digits)
  if (cvc !== undefined && !(card?.brand === 'amex' ? /^\d{3,4}$/ : /^\d{3}$/).test(cvc)) {
    throw invalid('invalid_cvc', 'cvc', "Your card's security code is invalid.")
  }
  if (!card) {
    throw declined('test_mode_live_card', 'Your card was declined. Only test cards are taken here, no real ones.')
  }
  return { ...card, last4: digits.slice(-4), exp_month: month, exp_year: year }
}
