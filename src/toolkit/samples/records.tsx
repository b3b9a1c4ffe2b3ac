import { useState } from 'react'
import { Advertisement } from '../lists/sponsored/Advertisement'
import { SuggestedDataComponent } from '../lists/sponsored/SuggestedDataComponent'
import { mediaAddress, mediaOf } from '../rules/media'
import { colors } from '../theme/tokens'
import { IconButton } from '../ui/buttons/IconButton'
import { StarRating } from '../ui/choices/StarRating'
import { Column, Row } from '../ui/layout/Box'
import { Card } from '../ui/layout/Card'
import { Divider } from '../ui/layout/Divider'
import { ListRow } from '../ui/layout/ListRow'
import { MoneyRows } from '../ui/layout/MoneyRows'
import { AppImage } from '../ui/media/AppImage'
import { Avatar } from '../ui/media/Avatar'
import { MediaCarousel } from '../ui/media/MediaCarousel'
import { MediaViewer } from '../ui/media/MediaViewer'
import { Badge } from '../ui/text/Badge'
import { ExpandableText } from '../ui/text/ExpandableText'
import { Icon } from '../ui/text/Icon'
import { Price } from '../ui/text/Price'
import { RichText } from '../ui/text/RichText'
import { StatusBadge } from '../ui/text/StatusBadge'
import { Group, Wide } from './Group'

const nothing = () => {}

export const Records = () => (
  <>
    <Group title="StatusBadge, Price, StarRating">
      <Row wrap gap={6}>
        <StatusBadge label="Under Review" color={colors.star} />
        <StatusBadge label="Approved" color={colors.good} />
        <StatusBadge label="Rejected" color={colors.error} />
      </Row>
      <Row wrap gap={8} justify="between">
        <Price variant="header" amount="30.5" />
        <StarRating value="3.5" count={12} />
      </Row>
    </Group>
    <Group title="Avatar, Icon, Badge">
      <Row gap={12}>
        <Avatar size={60} name="Amara" source={mediaAddress('people/01.webp')} />
        <Avatar name="Kim" />
        <Avatar size={28} name="Sol" />
        <Row>
          <Icon name="message-circle" />
          <Badge count={3} />
        </Row>
      </Row>
    </Group>
    <Group title="Card, ListRow, Divider, MoneyRows">
      <Card padY={0}>
        <Column padY={12}>
          <ListRow
            title="Electric guitar, red"
            subtitle={<Price variant="title" amount="180" />}
            picture={mediaAddress('products/electric-guitar.webp')}
            right={<IconButton icon="trash" label="Remove" onPress={nothing} />}
            onPress={nothing}
          />
        </Column>
        <Divider />
        <ListRow icon="flag" title="Dispute Order" onPress={nothing} />
        <Divider inset={32} />
        <ListRow icon="refresh" title="Order Again" onPress={nothing} />
      </Card>
      <Card padY={8}>
        <MoneyRows
          title="Price Details"
          rows={[
            { label: 'Item Price', amount: 38 },
            { label: 'Shipping', value: 'Free' },
            { note: '* Tax is added later.' },
          ]}
          total={{ label: 'Order Total', amount: 38 }}
        />
      </Card>
    </Group>
    <Group title="ExpandableText, RichText">
      <ExpandableText
        limit={80}
        text="A saddle that has just been broken in. The frame fits most riders. I rode it to the station every day, so it runs well, and the lock comes with it."
      />
      <RichText
        html={'<p>Bread from <b>seven</b>, <i>every</i> day. <a href="https://vicinora.example">More</a></p>'}
      />
      <RichText
        limit={40}
        html="<p>On Saturday the oven is <b>yours</b>. Bring:</p><ul><li>a bowl</li><li>an apron</li></ul>"
      />
    </Group>
    <Pictures />
  </>
)

const media = mediaOf({ image: ['products/city-bike.webp', 'products/city-bike-2.webp', 'products/city-bike-3.webp'] })

function Pictures() {
  const [seen, setSeen] = useState<number | null>(null)
  return (
    <Group title="MediaCarousel, MediaViewer, AppImage">
      <MediaCarousel media={media} height={250} radius="card" onPress={setSeen} />
      {seen !== null && <MediaViewer media={media} index={seen} onClosed={() => setSeen(null)} />}
      <Row gap={8}>
        <AppImage source={mediaAddress('shops/pottery.webp')} label="Pottery" style={picture} />
        <AppImage source={null} style={picture} />
      </Row>
    </Group>
  )
}

const picture = { width: 64, height: 64, borderRadius: 8 }

const ads = ['warm-bread', 'bike-check', 'ice-cream'].map((name) => ({
  image: mediaAddress(`adverts/${name}.webp`),
  isButton: '1',
  buttonText: 'Visit',
  buttonLink: 'https://vicinora.example',
}))

const suggestion = {
  story_suggestion_type: '1',
  promoted: '1',
  image: mediaAddress('shops/pottery.webp'),
  title: 'Open studio on Saturday',
  story_suggested_json: '[{"text":"Throw your first bowl","tag":"From 10 AM, clay included"}]',
  button_text: 'Visit',
  link: 'https://vicinora.example',
}

export const Lists = () => (
  <Group title="Advertisement, SuggestedDataComponent">
    <Wide>
      <Advertisement advertiseArr={ads} />
      <SuggestedDataComponent item={suggestion} />
    </Wide>
  </Group>
)
