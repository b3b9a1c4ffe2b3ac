import { declined, PaymentError } from './paymentError'

type Brand = 'visa' | 'mastercard' | 'amex' | 'discover' | 'diners' | 'jcb' | 'unionpay'

/** The payment provider's public test cards. No other card is taken, so nobody pays with a real one by mistake. */
const brands: Record<Brand, string[]> = {
  visa: ['4242424242424242', '4000056655665556'],
  mastercard: ['5555555555554444', '2223003122003222', '5200828282828210', '5105105105105100'],
  amex: ['378282246310005', '371449635398431'],
  discover: ['6011111111111117', '6011000990139424'],
  diners: ['3056930009020004', '36227206271667'],
  jcb: ['3566002020360505'],
  unionpay: ['6200000000000005'],
}

const refusals = {
  generic_decline: () => declined('generic_decline'),
  insufficient_funds: () => declined('insufficient_funds', 'Your card has insufficient funds.'),
  lost_card: () => declined('lost_card'),
  stolen_card: () => declined('stolen_card'),
  expired_card: () => new PaymentError('Your card has expired.', { code: 'expired_card', param: 'exp_month' }),
  incorrect_cvc: () =>
    new PaymentError("Your card's security code is incorrect.", { code: 'incorrect_cvc', param: 'cvc' }),
  processing_error: () =>
    new PaymentError('An error occurred while processing your card. Try again in a little bit.', {
      code: 'processing_error',
    }),
}

/** How a card answers when it is charged. */
export type CardRefusal = keyof typeof refusals

export const refusalOf = (refusal: CardRefusal) => refusals[refusal]()

/** Cards that are accepted when entered and refused when charged. */
const refusedCards: Record<string, CardRefusal> = {
  '4000000000000002': 'generic_decline',
  '4000000000000341': 'generic_decline',
  '4000000000009995': 'insufficient_funds',
  '4000000000009987': 'lost_card',
  '4000000000009979': 'stolen_card',
  '4000000000000069': 'expired_card',
  '4000000000000127': 'incorrect_cvc',
  '4000000000000119': 'processing_error',
}

export function findTestCard(number: string): { brand: Brand; refusal: CardRefusal | null } | undefined {
  const refusal = refusedCards[number]
  if (refusal) return { brand: 'visa', refusal }
  const brand = (Object.keys(brands) as Brand[]).find((name) => brands[name].includes(number))
  return brand && { brand, refusal: null }
}
