import { expect, test, vi } from 'vitest'

const library = vi.hoisted(() => ({
  initStripe: vi.fn(async () => {}),
  createPaymentMethod: vi.fn(),
  isPlatformPaySupported: vi.fn(async () => true),
  createPlatformPayToken: vi.fn(),
  PlatformPay: { PaymentType: { Immediate: 'Immediate' } },
  PlatformPayError: { Canceled: 'Canceled' },
}))
vi.mock('@stripe/stripe-react-native', () => library)

/** The provider as a phone of that kind would load it. */
async function onPhone(OS: string) {
  vi.resetModules()
  vi.doMock('react-native', () => ({ Platform: { OS } }))
  return import('./stripeProvider')
}

const sheet = { lines: [{ label: 'Teapot by Theo', amount: '38.00' }], total: '40.97' }

test('the library gets name and zip code, and reads the card from its own field', async () => {
  const { entryOf } = await onPhone('android')
  expect(entryOf({ complete: false }).wrongPart).toBe('number')
  const save = () => entryOf({ complete: true }).createPaymentMethod({ name: 'Ben', zip: '07079' })

  const Card = { brand: 'AmericanExpress', last4: '0005', expMonth: 7, expYear: 2040, fingerprint: 'x' }
  library.createPaymentMethod.mockResolvedValueOnce({ paymentMethod: { id: 'pm_1', Card } })
  expect(await save()).toEqual({
    method: { id: 'pm_1', brand: 'AmericanExpress', last4: '0005', exp_month: 7, exp_year: 2040 },
  })
  expect(library.createPaymentMethod).toHaveBeenLastCalledWith({
    paymentMethodType: 'Card',
    paymentMethodData: { billingDetails: { name: 'Ben', address: { postalCode: '07079' } } },
  })

  library.createPaymentMethod.mockResolvedValue({ error: { message: 'Your card was declined.' } })
  expect(await save()).toEqual({ refusal: 'Your card was declined.' })
  const { network } = await import('../network')
  vi.spyOn(network, 'isOnline').mockResolvedValueOnce(false)
  expect(await save()).toEqual({})
})

test('Apple Pay shows the lines and the total, and gives nothing when it is closed or not set up', async () => {
  expect((await onPhone('android')).stripeProvider.showApplePay).toBeUndefined()
  const show = (await onPhone('ios')).stripeProvider.showApplePay!

  library.createPlatformPayToken.mockResolvedValueOnce({ token: { id: 'tok_apple' } })
  expect(await show(sheet)).toEqual({ id: 'tok_apple' })
  expect(library.createPlatformPayToken).toHaveBeenLastCalledWith({
    applePay: {
      merchantCountryCode: 'US',
      currencyCode: 'USD',
      cartItems: [
        { label: 'Teapot by Theo', amount: '38.00', paymentType: 'Immediate' },
        { label: 'Vicinora', amount: '40.97', paymentType: 'Immediate' },
      ],
    },
  })

  library.createPlatformPayToken.mockResolvedValueOnce({ error: { code: 'Canceled' } })
  expect(await show(sheet)).toBeUndefined()
  library.createPlatformPayToken.mockResolvedValueOnce({ error: { code: 'Failed' } })
  expect(await show(sheet)).toEqual({})
  library.isPlatformPaySupported.mockResolvedValueOnce(false)
  expect(await show(sheet)).toBeUndefined()
  expect(library.createPlatformPayToken).toHaveBeenCalledTimes(3)
  expect(library.initStripe).toHaveBeenCalledOnce()
})
