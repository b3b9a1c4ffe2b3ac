import { Fragment, useState } from 'react'
import { ScrollView } from 'react-native'
import { radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { MediaViewer } from '@/toolkit/ui/media/MediaViewer'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { ItemRow } from '../items/ItemRow'
import type { DeliveryItem } from '../types'

/** The items of a delivery. Each opens a sheet with its description and photos. */
export function ItemRows({ items }: { items: readonly DeliveryItem[] }) {
  const [item, setItem] = useState<DeliveryItem>()
  const [isOpen, setOpen] = useState(false)

  const open = (chosen: DeliveryItem) => {
    setItem(chosen)
    setOpen(true)
  }

  return (
    <>
      {items.map((one, place) => (
        <Fragment key={place}>
          {place > 0 && <Divider />}
          <Touch label={`${one.name}, Qty : ${one.quantity}`} onPress={() => open(one)}>
            <ItemRow item={one}>
              <Icon name="chevron-right" size={18} color="placeholder" />
            </ItemRow>
          </Touch>
        </Fragment>
      ))}
      <BottomSheet visible={isOpen} onClose={() => setOpen(false)} title="Item Details">
        {item && <ItemDetails item={item} />}
      </BottomSheet>
    </>
  )
}

function ItemDetails({ item: { name, description, quantity, photo } }: { item: DeliveryItem }) {
  const [viewed, setViewed] = useState<number>()
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <Column gap={8}>
        {photo.length > 0 && (
          <Row wrap gap={8}>
            {photo.map((one, place) => (
              <Touch key={place} label={`Photo ${place + 1}`} onPress={() => setViewed(place)} style={{ width: '23%' }}>
                <AppImage source={one} style={{ aspectRatio: 1, borderRadius: radii.field }} />
              </Touch>
            ))}
          </Row>
        )}
        <Text variant="title">{name}</Text>
        {description ? <Text>{`Description : ${description}`}</Text> : null}
        <Text>{`Qty : ${quantity}`}</Text>
      </Column>
      {viewed !== undefined && (
        <MediaViewer
          media={photo.map(({ uri }) => ({ uri, video: false }))}
          index={viewed}
          onClosed={() => setViewed(undefined)}
        />
      )}
    </ScrollView>
  )
}
