/** Why a listing is reported. The server gets the text itself. */
export const reportReasons = ['ITEM is fake.', 'Seller sent faulty items.', 'Offensive or inappropriate.'] as const

export const longestReport = 250

/** The reason for "sold" that comes with a text of the owner's. */
export const otherSoldReason = '3'

export const longestSoldReason = 1000

/** Why a listing is marked as sold. Each of them does so, "Haven't Sold" too. */
export const soldReasons = [
  { label: 'Sold on Vicinora', value: '1' },
  { label: 'Sold somewhere else ', value: '2' },
  { label: "Haven't Sold", value: '4' },
  { label: 'Other reason', value: otherSoldReason },
]
