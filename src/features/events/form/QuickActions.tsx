import { useNavigation } from '@react-navigation/native'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { settingsTabs } from './settings/settingsTabs'

/** The ways to each part of the settings. */
export function QuickActions() {
  const navigation = useNavigation()
  return (
    <Column gap={12} style={{ paddingTop: 12 }}>
      <Heading>Quick actions for hosts</Heading>
      <Row gap={8} wrap>
        {settingsTabs.map(({ value, action, icon }) => (
          <Chip
            key={value}
            label={action}
            icon={icon}
            onPress={() => navigation.navigate('eventSettingPage', { quickAction: value })}
          />
        ))}
      </Row>
      <Column gap={2}>
        <Text variant="title">Default Max Capacity: 20</Text>
        <Text variant="note" color="secondary">
          You can adjust this limit anytime in the Settings.
        </Text>
      </Column>
    </Column>
  )
}
