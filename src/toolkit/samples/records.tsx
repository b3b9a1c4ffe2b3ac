import { useState } from 'react'
import { AppImage } from '@/toolkit/components/AppImage'
import { Avatar } from '@/toolkit/components/Avatar'
import { Badge } from '@/toolkit/components/Badge'
import { Column, Row } from '@/toolkit/components/Box'
import { Card } from '@/toolkit/components/Card'
import { Divider } from '@/toolkit/components/Divider'
import { ExpandableText } from '@/toolkit/components/ExpandableText'
import { Icon } from '@/toolkit/components/Icon'
import { LabelValue } from '@/toolkit/components/LabelValue'
import { ListRow } from '@/toolkit/components/ListRow'
import { MediaCarousel } from '@/toolkit/components/MediaCarousel'
import { MediaViewer } from '@/toolkit/components/MediaViewer'
import { PersonName } from '@/toolkit/components/PersonName'
import { Price } from '@/toolkit/components/Price'
import { RichText } from '@/toolkit/components/RichText'
import { StarRating } from '@/toolkit/components/StarRating'
import { StatusBadge } from '@/toolkit/components/StatusBadge'
import { MainTabHeader } from '@/toolkit/mainHeader/MainTabHeader'
import { mediaAddress, mediaOf } from '@/toolkit/media'
import { Advertisement } from '@/toolkit/sponsored/Advertisement'
import { SuggestedDataComponent } from '@/toolkit/sponsored/SuggestedDataComponent'
import { constTypes } from '@/toolkit/vocabulary'
import { Group, Wide } from './Group'

const nothing = () => {}

export const Records = () => (
  <>
    <Group title="StatusBadge, Price, StarRating">
      <Row wrap gap={6}>
        {constTypes.productStatus.slice(0, 3).map(({ name, color }) => (
          <StatusBadge key={name} label={name} color={color} />
        ))}
      </Row>
      <Row wrap gap={8} justify="between">
        <Price variant="header" amount="30.5" old="48" saving="36% off" />
        <StarRating value="3.5" count={12} />
      </Row>
    </Group>
    <Group title="Avatar, PersonName, Icon, Badge">
      <Row gap={12}>
        <Avatar size={60} name="Amara" source={mediaAddress('people/01.webp')} />
        <Avatar name="Kim" />
        <Avatar size={28} name="Sol" />
        <PersonName verified premium name="Theo" />
        <Row>
          <Icon name="message-circle" />
          <Badge count={3} />
        </Row>
      </Row>
    </Group>
    <Group title="Card, ListRow, Divider, LabelValue">
      <Card padY={0}>
        <Column padY={12}>
          <ListRow
            title="Electric guitar, red"
            subtitle={<Price variant="title" amount="180" />}
            picture={mediaAddress('products/electric-guitar.webp')}
            right={<Icon filled name="heart" color="action" label="Saved" />}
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
    </Group>
    <Group title="ExpandableText, RichText">
      <ExpandableText
        limit={80}
        text="A saddle that has just been broken in. The frame fits most riders. I rode it to the station every day, so it runs well, and the lock comes with it."
      />
      <RichText
        html={'<p>Bread from <b>seven</b>, <i>every</i> day. <a href="https://vicinora.example">More</a></p>'}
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
  <>
    <Group title="MainTabHeader">
      <Wide>
        <MainTabHeader search={{ suggestions: true }} action={{ label: 'Sell', onPress: nothing }} />
      </Wide>
    </Group>
    <Group title="Advertisement, SuggestedDataComponent">
      <Wide>
        <Advertisement advertiseArr={ads} />
        <SuggestedDataComponent item={suggestion} />
      </Wide>
    </Group>
  </>
)
