import { useAppSelector } from '@/core/store/hooks'
import { Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { postZip } from './postFormSlice'

/** The place that the post will be from. */
export function PostPlace() {
  const zip = useAppSelector(postZip)
  const town = useAppSelector(
    ({ feedcategoryList, user }) => (feedcategoryList.place ?? user.userCurrentLocation)?.address,
  )
  return (
    <Row gap={4}>
      <Icon name="map-pin" size={14} color="secondary" />
      <Text variant="note" color="secondary" lines={1} style={{ flexShrink: 1 }}>
        {[zip, town].filter(Boolean).join(' - ') || 'Select Location'}
      </Text>
    </Row>
  )
}
