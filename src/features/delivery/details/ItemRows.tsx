import { Fragment, useState } from 'react'
import { ScrollView } from 'react-native'
import { radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { MediaViewer } from '@/toolkit/ui/media/MediaViewer'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { ItemRow } from '../items/ItemRow'
import type { DeliveryItem } from '../types'

/** The items of a delivery. Each opens a sheet with its description and photos. */
export function ItemRows({ items }: { items: readonly DeliveryItem[] }) {
  const [item, setItem] = useState<DeliveryItem>()
  const [isOpen, setOpen] = useState(false)
  const [viewed, setViewed] = useState<number>()
  const close = () => setOpen(false)
  // The sheet gives way to the viewer and returns after it: iOS shows one window at a time.
  const { closeThen, onClosed } = useCloseThen(close)

  const open = (chosen: DeliveryItem) => {
    setItem(chosen)
    setViewed(undefined)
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
      <BottomSheet visible={isOpen} onClose={close} onClosed={onClosed} title="Item Details">
        {item && <ItemDetails item={item} onView={(place) => closeThen(() => setViewed(place))} />}
      </BottomSheet>
      {item && viewed !== undefined && (
        <MediaViewer
          media={item.photo.map(({ uri }) => ({ uri, video: false }))}
          index={viewed}
          onClosed={() => open(item)}
        />
      )}
    </>
  )
}

const ItemDetails = ({ item, onView }: { item: DeliveryItem; onView: (place: number) => void }) => (
  <ScrollView>
    <Column gap={8}>
      {item.photo.length > 0 && (
        <Row wrap gap={8}>
          {item.photo.map((photo, place) => (
            <Touch key={place} label={`Photo ${place + 1}`} onPress={() => onView(place)} style={{ width: '23%' }}>
              <AppImage source={photo} style={{ aspectRatio: 1, borderRadius: radii.field }} />
            </Touch>
          ))}
        </Row>
      )}
      <Text variant="title">{item.name}</Text>
      {item.description ? <Text>{`Description : ${item.description}`}</Text> : null}
      <Text>{`Qty : ${item.quantity}`}</Text>
    </Column>
  </ScrollView>
)
