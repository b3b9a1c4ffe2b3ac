/** The payment provider's library, which sends cards to the back-end's stand-in for that provider. */
import { isIos } from '../system'
import { inSystemWindow } from '../views/windows'

export interface TypedCard {
  number: string
  exp_month: string
  exp_year: string
  cvc: string
}

/** What the library knows: whose customer the app is, and the card in its own field, which it tells nobody. */
export const library: { hasKey: boolean; card: TypedCard | null } = { hasKey: false, card: null }

interface Billing {
  name?: string
  address?: { postalCode?: string }
}

const brands: Record<string, string> = { visa: 'Visa', mastercard: 'MasterCard', amex: 'AmericanExpress' }

const failed = (message: string, code = 'Failed') => ({ error: { code, message, localizedMessage: message } })

/** The provider's answer, or the library's error. */
async function send(call: string, card: TypedCard, fields?: Record<string, string>) {
  if (!library.hasKey) return failed('Stripe has not been initialized.')
  const form = new URLSearchParams(fields)
  for (const [part, value] of Object.entries(card)) form.set(`card[${part}]`, value)
  try {
    const response = await fetch(`/payments/v1/${call}`, { method: 'POST', body: form })
    const answer = await response.json()
    return answer.error ? failed(answer.error.message) : answer
  } catch {
    return failed('There was an unexpected error -- try again in a few seconds')
  }
}

async function createMethod(card: TypedCard, { name = '', address }: Billing = {}) {
  const {
    id,
    error,
    card: taken,
  } = await send('payment_methods', card, {
    type: 'card',
    'billing_details[name]': name,
    'billing_details[address][postal_code]': address?.postalCode ?? '',
  })
  if (error) return { error }
  const { brand, last4, exp_month: expMonth, exp_year: expYear } = taken
  return { paymentMethod: { id, Card: { brand: brands[brand] ?? 'Unknown', last4, expMonth, expYear } } }
}

async function createToken(card: TypedCard) {
  const { id, error } = await send('tokens', card)
  return error ? { error } : { token: { id } }
}

/** The card in the phone's wallet. */
const applesCard = { number: '4242424242424242', exp_month: '12', exp_year: '2040', cvc: '123' }

export const reactModules = {
  StripeSdk: {
    getConstants: () => ({ API_VERSIONS: { CORE: '', ISSUING: '' }, SYSTEM_INFO: {} }),
    initialise: async () => void (library.hasKey = true),
    createPaymentMethod: async ({ paymentMethodData }: { paymentMethodData?: { billingDetails?: Billing } }) =>
      library.card
        ? createMethod(library.card, paymentMethodData?.billingDetails)
        : failed('Card details not complete'),
    isPlatformPaySupported: async () => isIos,
    /** When the app has its answer, the sheet still shows for a while that all went well. */
    createPlatformPayPaymentMethod: (_: unknown, usesToken: boolean) =>
      inSystemWindow<object>('Apple Pay', () => (usesToken ? createToken : createMethod)(applesCard), {
        lingers: 1200,
      }),
  },
}
