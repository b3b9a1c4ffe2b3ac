import { ScrollView } from 'react-native'
import type { ScreenProps } from '@/navigation/routes'
import { edge } from '@/toolkit/theme/tokens'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

const places = [1, 2, 3, 4, 5, 6]

/** A sample of a list of places. Nothing leads here, and its button does nothing yet. */
export default function SellerLocationScreen(_: ScreenProps<'SellerLocationScreen'>) {
  return (
    <Column fill ground="surface">
      <HeaderBar title="Seller preferred location" hasLongTitle />
      <ScrollView tabIndex={0} contentContainerStyle={{ gap: 10, padding: edge }}>
        {places.map((place) => (
          <Row key={place} gap={12} pad={12} ground="page" radius="card">
            <Column fill gap={2}>
              <Text variant="title">12 Sample Street, Maplewood, NJ</Text>
              <Text variant="note" color="secondary">
                Monday to Friday, 9:00 AM to 5:00 PM
              </Text>
            </Column>
            <Icon name="chevron-right" size={18} />
          </Row>
        ))}
      </ScrollView>
      <FormBar label="Confirm" />
    </Column>
  )
}
