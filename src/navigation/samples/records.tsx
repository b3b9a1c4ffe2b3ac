import { Avatar } from '@/toolkit/components/Avatar'
import { Badge } from '@/toolkit/components/Badge'
import { Column, Row } from '@/toolkit/components/Box'
import { Card } from '@/toolkit/components/Card'
import { Divider } from '@/toolkit/components/Divider'
import { ExpandableText } from '@/toolkit/components/ExpandableText'
import { HeaderButton } from '@/toolkit/components/HeaderButton'
import { Icon } from '@/toolkit/components/Icon'
import { LabelValue } from '@/toolkit/components/LabelValue'
import { ListRow } from '@/toolkit/components/ListRow'
import { OverlaySpinner } from '@/toolkit/components/OverlaySpinner'
import { PersonName } from '@/toolkit/components/PersonName'
import { Price } from '@/toolkit/components/Price'
import { SkeletonRows } from '@/toolkit/components/SkeletonRows'
import { StarRating } from '@/toolkit/components/StarRating'
import { StateNote } from '@/toolkit/components/StateNote'
import { StatusBadge } from '@/toolkit/components/StatusBadge'
import { Text } from '@/toolkit/components/Text'
import { constTypes } from '@/toolkit/vocabulary'
import { Group } from './Group'

const nothing = () => {}

export function Records() {
  return (
    <>
      <Group title="Marks">
        <Row wrap gap={6}>
          {constTypes.productStatus.slice(0, 3).map(({ name, color }) => (
            <StatusBadge key={name} label={name} color={color} />
          ))}
        </Row>
        <Row justify="between">
          <Price size="header" amount="30.5" old="48" saving="36% off" />
          <StarRating rating="3.5" count={12} />
        </Row>
        <Row gap={12}>
          <Avatar size={60} name="Amara" />
          <Avatar name="Kim" />
          <Avatar size={28} name="Sol" />
          <PersonName verified premium name="Theo" />
          <Row>
            <Icon name="message-circle" />
            <Badge count={3} />
          </Row>
        </Row>
      </Group>
      <Group title="Rows">
        <Card padY={0}>
          <Column padY={12}>
            <ListRow
              title="Electric guitar, red"
              subtitle={<Price size="title" amount="180" />}
              picture={null}
              right={<HeaderButton icon="heart" size={24} label="Save" onPress={nothing} />}
            />
          </Column>
          <Divider />
          <ListRow icon="flag" title="Dispute Order" onPress={nothing} />
          <Divider inset={32} />
          <ListRow icon="refresh" title="Order Again" onPress={nothing} />
        </Card>
        <Card padY={8}>
          <LabelValue label="Item Price" value="$ 38.00" />
          <LabelValue label="Shipping" value="$ 6.90" />
          <LabelValue total label="Order Total" value="$ 44.90" />
        </Card>
        <ExpandableText
          limit={80}
          text="A saddle that has just been broken in. The frame fits most riders. I rode it to the station every day, so it runs well, and the lock comes with it."
        />
      </Group>
    </>
  )
}

export function States() {
  return (
    <Group title="States">
      <StateNote kind="empty" text="No Products To Display" />
      <StateNote kind="failed" onRetry={nothing} />
      <StateNote kind="offline" />
      <SkeletonRows rows={2} />
      <OverlaySpinner isLoading>
        <Card>
          <Text>Covered while it loads.</Text>
        </Card>
      </OverlaySpinner>
    </Group>
  )
}
