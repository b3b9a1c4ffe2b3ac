import { sendJson, type Service } from '../http/http'
import { readTexts } from '../http/readForm'
import type { CardEntry } from './cardEntry'
import { PaymentError } from './paymentError'
import type { Card, Payments } from './payments'

type Fields = Record<string, string | undefined>

function cardEntry(fields: Fields): CardEntry {
  const required = (name: string) => {
    const value = fields[`card[${name}]`]
    if (value) return value
    const param = `card[${name}]`
    const details = { code: 'parameter_missing', param }
    throw new PaymentError(`Missing required param: ${param}.`, details, 'invalid_request_error')
  }
  return {
    number: required('number'),
    exp_month: required('exp_month'),
    exp_year: required('exp_year'),
    cvc: fields['card[cvc]'],
  }
}

const created = () => ({ created: Math.floor(Date.now() / 1000), livemode: false })

/** The payer's name and address go back to the app with the answer and are not kept. */
function paymentMethod(payments: Payments, fields: Fields) {
  if (fields.type !== 'card') {
    const details = { code: 'parameter_invalid', param: 'type' }
    throw new PaymentError('Only payment methods of the type "card" are taken.', details, 'invalid_request_error')
  }
  const { id, ...card } = payments.addCard(cardEntry(fields))
  return {
    id,
    object: 'payment_method',
    billing_details: {
      address: { postal_code: fields['billing_details[address][postal_code]'] ?? null },
      name: fields['billing_details[name]'] ?? null,
    },
    card: { ...card, country: 'US', funding: 'credit' },
    customer: null,
    type: 'card',
    ...created(),
  }
}

const brandNames: Record<string, string> = {
  visa: 'Visa',
  mastercard: 'MasterCard',
  amex: 'American Express',
  discover: 'Discover',
  diners: 'Diners Club',
  jcb: 'JCB',
  unionpay: 'UnionPay',
}

const tokenCard = ({ brand, last4, exp_month, exp_year }: Card, fields: Fields) => ({
  object: 'card',
  brand: brandNames[brand],
  last4,
  exp_month,
  exp_year,
  country: 'US',
  funding: 'credit',
  name: fields['card[name]'] ?? null,
  address_zip: fields['card[address_zip]'] ?? null,
})

function token(payments: Payments, fields: Fields) {
  const card = payments.addCard(cardEntry(fields), 'tok')
  return { id: card.id, object: 'token', card: tokenCard(card, fields), type: 'card', used: false, ...created() }
}

const calls: Record<string, (payments: Payments, fields: Fields) => object> = {
  '/payments/v1/payment_methods': paymentMethod,
  '/payments/v1/tokens': token,
}

/** The calls that an app makes with its public key. Charging is the marketplace server's, through `Payments`. */
export const paymentsService: Service = {
  path: '/payments',
  async answer(request, response, url, { payments }) {
    const call = request.method === 'POST' && calls[url.pathname]
    try {
      if (!call) {
        const message = `Unrecognized request URL (${request.method}: ${url.pathname}).`
        throw new PaymentError(message, { code: 'url_invalid' }, 'invalid_request_error')
      }
      sendJson(response, call(payments, await readTexts(request)))
    } catch (error) {
      if (!(error instanceof PaymentError)) throw error
      const { message, type, details } = error
      const status = type === 'card_error' ? 402 : call ? 400 : 404
      sendJson(response, { error: { type, message, ...details } }, status)
    }
  },
}
