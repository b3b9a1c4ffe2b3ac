import { StyleSheet } from 'react-native'
import { copyText, openWebLink, shareText } from '@/toolkit/outside/openLinks'
import type { IconName } from '@/toolkit/theme/icons'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { SidewaysScroll } from '@/toolkit/ui/layout/SidewaysScroll'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Way {
  label: string
  icon: IconName
  pass: (link: string) => Promise<void>
}

/** Two services have an address that takes a link. The others are reached through the phone's own sheet. */
const ways: Way[] = [
  { label: 'Copy Link', icon: 'copy', pass: (link) => copyText(link, 'Copied!') },
  { label: 'Text', icon: 'message', pass: shareText },
  {
    label: 'Facebook',
    icon: 'brand-facebook',
    pass: (link) => openWebLink(`https://www.facebook.com/sharer/sharer.php?u=${encodeURIComponent(link)}`),
  },
  { label: 'Instagram', icon: 'brand-instagram', pass: shareText },
  { label: 'X', icon: 'brand-x', pass: shareText },
  {
    label: 'WhatsApp',
    icon: 'brand-whatsapp',
    pass: (link) => openWebLink(`https://wa.me/?text=${encodeURIComponent(link)}`),
  },
]

/** The ways to pass a link on to friends. */
export const InviteCard = ({ link }: { link: string }) => (
  <Card gap={12} pad={16}>
    <Column gap={4}>
      <Heading>Invite your friend</Heading>
      <Text color="secondary">Let them know what’s happening nearby</Text>
    </Column>
    <SidewaysScroll style={styles.row} contentContainerStyle={styles.ways}>
      {ways.map(({ label, icon, pass }) => (
        <Touch key={label} label={label} onPress={() => void pass(link)} style={styles.way}>
          <Row justify="center" ground="page" radius="full" style={styles.circle}>
            <Icon name={icon} />
          </Row>
          <Text variant="note">{label}</Text>
        </Touch>
      ))}
    </SidewaysScroll>
  </Card>
)

const styles = StyleSheet.create({
  // It runs off the card's edge.
  row: { marginHorizontal: -16 },
  ways: { gap: 8, paddingHorizontal: 16 },
  // So wide that a part of the fifth shows that there are more.
  way: { alignItems: 'center', gap: 6, minWidth: 70, paddingVertical: 4 },
  circle: { width: 48, height: 48 },
})
