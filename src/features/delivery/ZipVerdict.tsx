import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { liveRegion, useSpoken } from '@/toolkit/ui/text/useSpoken'

const title = 'Delivery not available for selected location.'

/** What stands in the place of an address while its zip code is unchecked (null), or not served. */
export function ZipVerdict({ isServed, origin }: { isServed: boolean | null; origin: 'Seller' | 'Pickup' }) {
  useSpoken(isServed === false ? title : '')
  if (isServed) return null
  if (isServed === null) {
    return <Text color="secondary">Enter Zip-code to check if delivery is available in your area.</Text>
  }
  return (
    <Column {...liveRegion} gap={4} pad={12} ground="page" radius="field">
      <Text variant="title">{title}</Text>
      <Text color="secondary">There can be one or more reason(s) :-</Text>
      <Text color="secondary">{`1. ${origin} is out of delivery area.`}</Text>
      <Text color="secondary">2. No delivery available for your location.</Text>
    </Column>
  )
}
