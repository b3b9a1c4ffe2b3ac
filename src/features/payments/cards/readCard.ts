import type { Card } from '../types'

/** The provider spells a brand in several ways: "amex", "AmericanExpress", "American Express". */
const brands: Record<string, string> = {
  amex: 'american-express',
  americanexpress: 'american-express',
  diners: 'diners-club',
  dinersclub: 'diners-club',
}

/** A card as it arrives from the provider or the server, with our name for its brand. */
export function readCard({ id, brand, last4, exp_month, exp_year }: Card): Card {
  const plain = (brand ?? '').toLowerCase().replace(/[^a-z]/g, '')
  return { id, brand: brands[plain] ?? plain, last4, exp_month, exp_year }
}
