interface Variant {
  price: string | number
  quantity?: string | number | null
}

/** How many variants can still be bought; one whose quantity isn't a number can. */
export function checkVariantSoldOut(variants: readonly Pick<Variant, 'quantity'>[]): number {
  return variants.filter(({ quantity }) => parseInt(String(quantity), 10) !== 0).length
}

/** The price of the cheapest variant as its record holds it, "" without variants. */
export function getMinimumVariantPrice(variants: readonly Pick<Variant, 'price'>[]): string | number {
  const amount = ({ price }: Pick<Variant, 'price'>) => parseFloat(String(price))
  const priced = variants.filter((variant) => !Number.isNaN(amount(variant)))
  return priced.sort((a, b) => amount(a) - amount(b))[0]?.price ?? ''
}
