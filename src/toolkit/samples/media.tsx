import { useState, type ComponentProps } from 'react'
import { MediaField } from '../ui/fields/MediaField'
import { Column, Row } from '../ui/layout/Box'
import { Icon } from '../ui/text/Icon'
import { Text } from '../ui/text/Text'
import { mediaFromRecord } from '../upload/mediaItems'
import { Group } from './Group'

const withStill = {
  image: ['products/amphora.webp', 'videos/pottery.mp4'],
  video_thumb: '[{"video_thumb":"videos/thumb-pottery.jpg"}]',
}

const galleryButton = (
  <Row justify="center" ground="page" radius="full" style={{ width: 44, height: 44 }}>
    <Icon name="photo" />
  </Row>
)

export const MediaFields = () => (
  <Group title="MediaField">
    <Sample name="Photos only" max={3} />
    <Sample name="A post" variant="strip" max={5} videosBelow={5} empty={galleryButton} record={withStill} />
    <Sample name="A new event" variant="smallStrip" max={5} videosBelow={5} newFirst />
    <Sample
      name="A deal whose video has no still"
      variant="smallStrip"
      max={5}
      videosBelow={5}
      newFirst
      record={{ image: withStill.image }}
    />
  </Group>
)

interface Props extends Omit<ComponentProps<typeof MediaField>, 'value' | 'onChange'> {
  name: string
  record?: Parameters<typeof mediaFromRecord>[0]
}

function Sample({ name, record = {}, ...props }: Props) {
  const [items, setItems] = useState(() => mediaFromRecord(record))
  return (
    <Column role="group" accessibilityLabel={name} gap={8}>
      <Text variant="title">{name}</Text>
      <MediaField {...props} value={items} onChange={setItems} />
    </Column>
  )
}
