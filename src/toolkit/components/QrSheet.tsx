import { lazy, Suspense, useRef } from 'react'
import { Animated, StyleSheet, type View } from 'react-native'
import { toast } from '@/core/overlays'
import { savePicture } from '@/platform/savePicture'
import { shareLink } from '../openLinks'
import { colors, radii, shadows } from '../theme'
import { Column, Row } from './Box'
import { Icon } from './Icon'
import { Overlay } from './Overlay'
import { OverlayHosts } from './OverlayHosts'
import { Text } from './Text'
import { Touch } from './Touch'

const QRCode = lazy(() => import('react-native-qrcode-svg'))

/** What the card reads of an event or a community. */
export interface QrRecord {
  event_name?: string
  group_name?: string
  qrcode?: string | null
  sharable_link?: string | null
}

interface Props {
  visible: boolean
  record: QrRecord
  onClose: () => void
}

const size = 150

/** The card with the code that leads to an event or a community, to be shown, shared and kept. */
export function QrSheet({ visible, record, onClose }: Props) {
  const { event_name, group_name, qrcode, sharable_link } = record
  const card = useRef<View>(null)

  const save = async () => {
    try {
      const { captureRef } = await import('react-native-view-shot')
      const picture = await captureRef(card, { format: 'png', quality: 0.8 })
      if (await savePicture(picture, event_name || group_name || 'Vicinora')) toast('QR code saved to photo gallery.')
    } catch (error) {
      console.error(error)
    }
  }

  return (
    <Overlay visible={visible} onClose={onClose} label="QR code">
      {(progress) => (
        <>
          <Column fill align="center" justify="center" pointerEvents="box-none">
            <Animated.View accessibilityViewIsModal style={[styles.place, { opacity: progress }]}>
              <Column ref={card} align="center" justify="between" gap={16} padX={24} padY={48} style={styles.card}>
                <Column align="center" justify="center" gap={16} padX={24} padY={24} radius="card" ground="surface">
                  <Text variant="header" align="center" style={styles.title}>
                    {event_name || group_name}
                  </Text>
                  {qrcode ? (
                    <Suspense fallback={<Column style={styles.code} />}>
                      <QRCode value={sharable_link ?? ''} size={size} />
                    </Suspense>
                  ) : (
                    <Text variant="header" color="secondary" align="center">
                      No QRcode found!
                    </Text>
                  )}
                </Column>
                <Text color="white" align="center">
                  Find event details, performers, products, deals, future updates. Get Vicinora App and Scan QR code.
                </Text>
                <Row gap={48}>
                  <Touch label="Share" onPress={() => shareLink(sharable_link)} hitSlop={10}>
                    <Icon name="share-3" color={colors.white} />
                  </Touch>
                  <Touch label="Download" onPress={save} hitSlop={10}>
                    <Icon name="download" color={colors.white} />
                  </Touch>
                </Row>
                <Text variant="note" color="white" align="center">
                  {'Stay connected @Vicinora  (iOS, Android)'}
                </Text>
                <Touch label="Close" onPress={onClose} style={styles.close}>
                  <Icon name="x" size={20} color={colors.white} />
                </Touch>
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
  title: { fontSize: 18, lineHeight: 24 },
  code: { width: size, height: size },
  close: { position: 'absolute', top: 0, right: 0, padding: 12 },
})
