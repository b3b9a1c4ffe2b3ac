import { radii } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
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
          {kind === 'profile' ? (
            <Avatar source={item.media?.uri} name={item.title} size={50} />
          ) : (
            item.media && <MediaStill media={item.media} mark={24} style={thumb} />
          )}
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

const thumb = { width: 50, height: 50, borderRadius: radii.field }
