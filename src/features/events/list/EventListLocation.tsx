import { ScrollView, StyleSheet } from 'react-native'
import type { ScreenProps } from '@/navigation/routes'
import { AppImages } from '@/toolkit/theme/images'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

const items = [1, 2, 3, 4]

/** A sketch of the events at one place, with sample cards. */
export default function EventListLocation(_: ScreenProps<'Eventlistlocation'>) {
  return (
    <Column fill ground="surface">
      <HeaderBar title="Events" />
      <ScrollView tabIndex={0} contentContainerStyle={styles.list}>
        {items.map((id) => (
          <SampleCard key={id} />
        ))}
      </ScrollView>
    </Column>
  )
}

const SampleCard = () => (
  <Column gap={12}>
    <Row gap={12} align="start">
      <Column align="center" radius="field" style={styles.date}>
        <Text variant="title" color="white" align="center" style={styles.month}>
          JAN
        </Text>
        <Text variant="display">9</Text>
        <Text variant="note">2023</Text>
      </Column>
      <AppImage source={AppImages.street} style={styles.picture} />
    </Row>
    <Row gap={8}>
      <AppImage source={AppImages.user} style={styles.host} />
      <Text variant="note">Hosted by Robin Marsh</Text>
    </Row>
    <Text color="secondary">Consider using cultural or industry vocab. cultural or industry using cult......</Text>
    <Row gap={16} wrap>
      <Place text="03:00 PM CST" />
      <Place text="12 Mill Lane, Springfield, IL 62701" />
    </Row>
    <Divider />
  </Column>
)

const Place = ({ text }: { text: string }) => (
  <Row gap={4}>
    <Icon name="map-pin" size={14} />
    <Text variant="note">{text}</Text>
  </Row>
)

const styles = StyleSheet.create({
  list: { gap: 16, padding: 16 },
  date: { width: 72, overflow: 'hidden', borderWidth: 1, borderColor: colors.hairline, paddingBottom: 6 },
  month: { alignSelf: 'stretch', backgroundColor: colors.action },
  picture: { flex: 1, height: 160, borderRadius: radii.card },
  host: { width: 20, height: 20, borderRadius: 10 },
})
