import { StyleSheet, View } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import type { FeedTab } from './feedQuery'

const tabs = [
  { tab: 'forYou', label: 'For You', line: 60 },
  { tab: 'following', label: 'Following', line: 70 },
  /** Leads to the communities, and so is never the chosen one. */
  { tab: 'explore', label: 'Explore', line: 90 },
] as const

interface Props {
  chosen: FeedTab
  onChoose: (tab: (typeof tabs)[number]['tab']) => void
}

export const FeedTabs = ({ chosen, onChoose }: Props) => (
  <Row role="tablist" align="stretch" style={styles.row}>
    {tabs.map(({ tab, label, line }) => {
      const isChosen = tab === chosen
      return (
        <Touch
          key={tab}
          accessibilityRole="tab"
          aria-selected={isChosen}
          hitSlop={{ top: 4, bottom: 4 }}
          onPress={() => onChoose(tab)}
          style={styles.tab}
        >
          <Text variant="title" color={isChosen ? 'text' : 'placeholder'}>
            {label}
          </Text>
          {isChosen && <View style={[styles.line, { width: line }]} />}
        </Touch>
      )
    })}
  </Row>
)

const styles = StyleSheet.create({
  row: { height: 36, borderBottomWidth: 1, borderBottomColor: colors.hairline },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', bottom: -1, height: 2, backgroundColor: colors.action },
})
