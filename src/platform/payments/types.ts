import type { ComponentType, ReactNode } from 'react'
import type { TextInputProps } from 'react-native'

export type CardPart = 'number' | 'expiry' | 'cvc'

export interface Billing {
  name: string
  zip: string
}

/** What the provider gives for a card. It spells the brand in its own way. */
export interface PaymentMethod {
  id: string
  brand: string
  last4: string
  exp_month: number
  exp_year: number
}

/** Without a method and without a refusal, the provider could not be reached. */
export type CardOutcome = { method: PaymentMethod } | { method?: undefined; refusal?: string }

/** What stands in the card fields now. Number and code can't be read from it: they only ever go to the provider. */
export interface CardEntry {
  /** The first field that is incomplete or wrong. */
  wrongPart?: CardPart
  /** The fields must stay on screen until it has answered. */
  createPaymentMethod(billing: Billing): Promise<CardOutcome>
}

export interface CardInput extends Pick<TextInputProps, 'keyboardType' | 'autoComplete'> {
  label: string
  placeholder: string
  value: string
  onChange: (text: string) => void
}

/** The provider has the fields, and the app gives them their look. */
export interface CardFieldsProps {
  onChange: (entry: CardEntry) => void
  /** Draws one of three text fields. */
  renderInput: (part: CardPart, input: CardInput) => ReactNode
  /** Draws the box around a field that holds all three. */
  renderBox: (field: ReactNode) => ReactNode
  textStyle: { fontFamily: string; fontSize: number; textColor: string; placeholderColor: string }
}

/** Amounts are dollars with two decimals. */
export interface WalletSheet {
  lines: { label: string; amount: string }[]
  total: string
}

export interface PaymentProvider {
  CardFields: ComponentType<CardFieldsProps>
  /** Only where there is Apple Pay. Gives the id to be charged, or nothing if the sheet was closed or can't be shown. */
  showApplePay?: (sheet: WalletSheet) => Promise<{ id?: string } | undefined>
}
