/** "12 Oak St, Apt 2, Maplewood, NJ - 07040". Parts may be missing, and an address that names its zip code already keeps it. */
export function addressText(parts: readonly (string | null | undefined)[], zipcode = ''): string {
  const address = parts
    .map((part) => part?.trim())
    .filter(Boolean)
    .join(', ')
  return [address, !address.includes(zipcode) && zipcode].filter(Boolean).join(' - ')
}
