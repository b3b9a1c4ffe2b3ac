import { StyleSheet } from 'react-native'
import { radii } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { BoostItem, BoostKind } from '../types'
import { plainTitle } from './boostRules'

interface Props {
  visible: boolean
  onClose: () => void
  kind: BoostKind
  item: BoostItem
  price?: string
  /** Called once the dialog has closed. */
  onBoost: () => void
}

/** Offers the paid boost of an item whose free one was refused. */
export function PaidBoostDialog({ visible, onClose, kind, item, price = '', onBoost }: Props) {
  const { closeThen, onClosed } = useCloseThen(onClose)
  return (
    <Dialog title="Boost" visible={visible} onClose={onClose} onClosed={onClosed}>
      <Column gap={16}>
        <Row gap={12}>
          {kind === 'profile' ? <Avatar source={item.media?.uri} name={item.title} size={50} /> : <Thumb item={item} />}
          <Column fill>
            <Text variant="title" lines={2}>
              {plainTitle(kind, item.title)}
            </Text>
            {item.subtitle ? (
              <Text variant="note" color="secondary" lines={1}>
                {item.subtitle}
              </Text>
            ) : null}
          </Column>
        </Row>
        <Column gap={4}>
          <Text variant="heading">Boost your item</Text>
          <Text color="secondary">Boost your item moves it near the top of the feed so more buyers will see it.</Text>
          <LabelValue total label="Price" value={`$ ${price}`} />
        </Column>
        <Row gap={8}>
          <AppButton fill label="Boost" onPress={() => closeThen(onBoost)} />
          <AppButton fill kind="secondary" label="Cancel" onPress={onClose} />
        </Row>
      </Column>
    </Dialog>
  )
}

function Thumb({ item: { media } }: { item: BoostItem }) {
  if (!media) return null
  return (
    <Row justify="center" ground="text" radius="field" style={styles.thumb}>
      {(!media.video || media.thumbnail) && <AppImage source={media.thumbnail ?? media.uri} style={styles.picture} />}
      {media.video && <Icon name="player-play" filled size={20} color="white" label="Video" />}
    </Row>
  )
}

const styles = StyleSheet.create({
  thumb: { width: 50, height: 50 },
  picture: { ...StyleSheet.absoluteFill, borderRadius: radii.field, zIndex: -1 },
})
