export const ProductHomeListFilterIDS = {
  NewestFirst: '1',
  PriceLowToHigh: '2',
  PriceHighToLow: '3',
  LocallyMade: '4',
} as const

/** In the order in which they are offered. */
export const ProductHomeListFilter = [
  { id: ProductHomeListFilterIDS.NewestFirst, name: 'Newest First' },
  { id: ProductHomeListFilterIDS.PriceLowToHigh, name: 'Price Low To High' },
  { id: ProductHomeListFilterIDS.PriceHighToLow, name: 'Price High To Low' },
  { id: ProductHomeListFilterIDS.LocallyMade, name: 'Locally Made' },
]
