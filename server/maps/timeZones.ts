/** From east to west, each with the first three digits of its zip codes. The first has all that no other names. */
const zipcodesOf = {
  'America/New_York': '',
  'America/Chicago':
    '324-325 350-372 375 380-397 420-424 427 463-464 476-477 500-568 570-575 580-585 587 600-690 692 700-798',
  'America/Denver': '576-577 586 588-599 691 693 799-834 836-837 840-847 865-885 979',
  'America/Phoenix': '850-864',
  'America/Los_Angeles': '835 838 889-961 970-978 980-994',
  'America/Anchorage': '995-999',
  'Pacific/Honolulu': '967-969',
}

export const timeZones = Object.keys(zipcodesOf)

/** The time zone of a zip code. Some towns beside the line between two zones keep the clocks of its other side. */
export function timeZoneOf(zipcode: string): string {
  const area = zipcode.slice(0, 3)
  const holds = (range: string) => range.slice(0, 3) <= area && area <= range.slice(-3)
  const named = Object.entries(zipcodesOf).find(([, ranges]) => ranges.split(' ').some(holds))
  return named?.[0] ?? 'America/New_York'
}
