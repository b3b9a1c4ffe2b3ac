import {
  CardField,
  type CardFieldInput,
  createPaymentMethod,
  createPlatformPayToken,
  initStripe,
  isPlatformPaySupported,
  PlatformPay,
  PlatformPayError,
} from '@stripe/stripe-react-native'
import { useEffect, useRef, useState } from 'react'
import { Platform, Pressable, StyleSheet } from 'react-native'
import { stripeKey } from '@/core/config'
import { network } from '../network'
import { phoneWindow } from '../windows'
import { appleMerchantId } from './appleMerchantId.mjs'
import type { Billing, CardEntry, CardFieldsProps, CardOutcome, PaymentProvider, WalletSheet } from './types'

let started: Promise<void> | undefined
const start = () => (started ??= initStripe({ publishableKey: stripeKey, merchantIdentifier: appleMerchantId }))

/** The library reads the card from its own field. */
async function methodOfField({ name, zip }: Billing): Promise<CardOutcome> {
  const { paymentMethod, error } = await createPaymentMethod({
    paymentMethodType: 'Card',
    paymentMethodData: { billingDetails: { name, address: { postalCode: zip } } },
  })
  // Without a connection, the library calls that an unexpected error.
  if (!paymentMethod) return (await network.isOnline()) ? { refusal: error.localizedMessage ?? error.message } : {}
  const { brand = '', last4 = '', expMonth = 0, expYear = 0 } = paymentMethod.Card
  return { method: { id: paymentMethod.id, brand, last4, exp_month: expMonth, exp_year: expYear } }
}

/** Its one field stands for all three. */
export const entryOf = ({ complete }: { complete: boolean }): CardEntry => ({
  wrongPart: complete ? undefined : 'number',
  createPaymentMethod: methodOfField,
})

/** Thin blanks: an iPhone's field has room for the digits of a number, and would cut what is wider. */
const numberPlaceholder = '#### #### #### ####'.replaceAll(' ', '\u2009')

function CardFields({ onChange, renderBox, textStyle }: CardFieldsProps) {
  // On Android the field can't be made before the library has its key.
  const [isStarted, setStarted] = useState(false)
  useEffect(() => void start().then(() => setStarted(true)), [])
  const field = useRef<CardFieldInput.Methods>(null)
  // There it also brings the keyboard only for a tap right on its line of text. So whoever comes from elsewhere is led to the number,
  // until that is complete: then it also shows date and code.
  const hasNumber = useRef(false)
  const isAndroid = Platform.OS === 'android'
  const [isCovered, setCovered] = useState(isAndroid)

  return renderBox(
    isStarted && (
      <>
        <CardField
          ref={field}
          accessibilityLabel="Card Number"
          postalCodeEnabled={false}
          placeholders={{ number: numberPlaceholder, expiration: 'MM/YY', cvc: 'CVV' }}
          cardStyle={{ ...textStyle, backgroundColor: '#FFFFFF', borderWidth: 0 }}
          style={{ flex: 1 }}
          onFocus={() => setCovered(false)}
          onBlur={() => setCovered(isAndroid && !hasNumber.current)}
          onCardChange={(card) => {
            hasNumber.current = card.validNumber === 'Valid'
            onChange(entryOf(card))
          }}
        />
        {isCovered && (
          <Pressable
            accessible={false}
            tabIndex={-1}
            style={StyleSheet.absoluteFill}
            onPress={() => field.current?.focus()}
          />
        )}
      </>
    ),
  )
}

/** The library takes its own networks, with Visa, Mastercard, Amex and Discover: one can only add. It closes the sheet. */
async function showApplePay({ lines, total }: WalletSheet) {
  await start()
  if (!(await isPlatformPaySupported())) return undefined
  // Apple takes the last line for the total, and its label for the one who is paid.
  const cartItems = [...lines, { label: 'Vicinora', amount: total }].map((line): PlatformPay.CartSummaryItem => ({
    ...line,
    paymentType: PlatformPay.PaymentType.Immediate,
  }))
  const applePay = { merchantCountryCode: 'US', currencyCode: 'USD', cartItems }
  // The server charges a wallet by a token, and only cards by a payment method.
  const answer = await phoneWindow(() => createPlatformPayToken({ applePay }))
  // The sheet shows that all went well, even if the provider then gives no token.
  return answer && answer.error?.code !== PlatformPayError.Canceled ? { id: answer.token?.id } : undefined
}

/** The provider's phone library. The app never sees the card that is typed into it. */
export const stripeProvider: PaymentProvider = {
  CardFields,
  showApplePay: Platform.OS === 'ios' ? showApplePay : undefined,
}
