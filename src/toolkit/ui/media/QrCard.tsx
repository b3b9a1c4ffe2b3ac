import { useRef } from 'react'
import { Animated, StyleSheet, type ViewInstance } from 'react-native'
import { shareLink } from '@/toolkit/outside/openLinks'
import { colors, largestInRow, radii, shadows } from '@/toolkit/theme/tokens'
import { IconButton } from '../buttons/IconButton'
import { Column, Row } from '../layout/Box'
import { Overlay, type OverlayProps } from '../overlays/Overlay'
import { OverlayHosts } from '../overlays/OverlayHosts'
import { Text } from '../text/Text'
import { QrCode } from './QrCode'
import { saveQrCard } from './saveQrCard'

/** The fields of an event or a community that the card shows. */
interface QrRecord {
  event_name?: string
  group_name?: string
  qrcode?: string | null
  sharable_link?: string | null
}

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  record: QrRecord
}

/** A card with the QR code of an event or a community, to share or save. */
export function QrCard({ visible, onClose, record }: Props) {
  const { event_name, group_name, qrcode, sharable_link } = record
  const card = useRef<ViewInstance>(null)

  const save = () => saveQrCard(card, event_name || group_name || '', 'png', 0.8).catch(console.error)

  return (
    <Overlay visible={visible} onClose={onClose} label="QR code">
      {(progress) => (
        <>
          <Column fill align="center" justify="center" pointerEvents="box-none">
            <Animated.View style={[styles.place, { opacity: progress }]}>
              <Column
                ref={card}
                collapsable={false}
                align="center"
                justify="between"
                gap={16}
                padX={24}
                padY={48}
                style={styles.card}
              >
                <Column align="center" justify="center" gap={16} padX={24} padY={24} radius="card" ground="surface">
                  <Text variant="heading" align="center" maxFontSizeMultiplier={largestInRow} style={styles.title}>
                    {event_name || group_name}
                  </Text>
                  {qrcode && sharable_link ? (
                    <QrCode value={sharable_link} size={150} />
                  ) : (
                    <Text variant="header" color="secondary" align="center">
                      No QR code found!
                    </Text>
                  )}
                </Column>
                <Text color="white" align="center" maxFontSizeMultiplier={largestInRow}>
                  Find event details, performers, products, deals, future updates. Get Vicinora App and Scan QR code.
                </Text>
                <Row gap={48}>
                  <IconButton
                    icon="share-3"
                    size={24}
                    color="white"
                    label="Share"
                    onPress={() => shareLink(sharable_link)}
                  />
                  <IconButton icon="download" size={24} color="white" label="Download" onPress={save} />
                </Row>
                <Text variant="note" color="white" align="center" maxFontSizeMultiplier={largestInRow}>
                  {'Stay connected @Vicinora  (iOS, Android)'}
                </Text>
                <Row style={styles.close}>
                  <IconButton icon="x" size={20} color="white" label="Close" onPress={onClose} />
                </Row>
              </Column>
            </Animated.View>
          </Column>
          <OverlayHosts active={visible} />
        </>
      )}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  place: { width: '90%', minHeight: '70%' },
  card: { flexGrow: 1, borderRadius: radii.card, backgroundColor: colors.action, ...shadows.dialog },
  title: { fontSize: 18 },
  close: { position: 'absolute', top: 12, right: 12 },
})
