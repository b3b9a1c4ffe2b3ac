import type { Card } from '../types'

/** "American Express" */
export const brandOf = ({ brand }: Card) =>
  brand.replaceAll('-', ' ').replace(/\b\w/g, (letter) => letter.toUpperCase())

export const maskedNumberOf = ({ last4 }: Card) => (last4 ? `XXXX XXXX XXXX ${last4}` : '')

/** "4/26" */
export const expiryOf = ({ exp_month, exp_year }: Card) =>
  exp_month && exp_year ? `${exp_month}/${String(exp_year).slice(-2)}` : ''

/** For screen readers. */
export const spokenCard = (card: Card) => `${brandOf(card)} ending in ${card.last4}`
