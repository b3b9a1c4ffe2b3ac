import { StyleSheet } from 'react-native'
import { useAppSelector } from '@/core/store/hooks'
import { useStartListing } from '@/features/header/useStartListing'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  isFolded: boolean
  onFold: (isFolded: boolean) => void
}

/** The ways to everything else that can be posted, under a bar that folds them away. */
export function Shortcuts({ isFolded, onFold }: Props) {
  // What is begun from a community's form is begun there, too.
  const communityId = useAppSelector(({ window }) => window.begunIn)
  const begunIn = communityId ? { communityId } : undefined
  const { openForm } = useStartListing(communityId)

  const cards: [label: string, icon: IconName, open: () => void][] = [
    ['Sell an item', 'tag', openForm],
    ['Craft an event', 'calendar-plus', () => RootNavigation.push('CreateEventPage', begunIn)],
    ['Give a deal', 'discount', () => RootNavigation.push('CreateDeals', begunIn)],
    ['Add business or creator page', 'building-store', () => RootNavigation.push('AddBussiness')],
    ['Post a Job', 'briefcase', () => RootNavigation.push('FindJob', begunIn)],
  ]
  return (
    <Column gap={12}>
      <Touch
        label={isFolded ? 'Show what else to post' : 'Hide what else to post'}
        aria-expanded={!isFolded}
        onPress={() => onFold(!isFolded)}
        style={styles.bar}
      >
        <Icon name={isFolded ? 'chevron-up' : 'chevron-down'} size={20} color="secondary" />
      </Touch>
      {!isFolded && (
        <Row wrap gap={12} align="stretch">
          {cards.map(([label, icon, open]) => (
            <Touch key={label} onPress={open} style={styles.card}>
              <Icon name={icon} size={20} color="action" />
              <Text variant="title" style={{ flexShrink: 1 }}>
                {label}
              </Text>
            </Touch>
          ))}
        </Row>
      )}
    </Column>
  )
}

const styles = StyleSheet.create({
  bar: { height: 44, alignItems: 'center', justifyContent: 'center', borderTopWidth: 1, borderColor: colors.hairline },
  card: {
    // Two fit into a row.
    flexBasis: '45%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 64,
    flexGrow: 1,
    padding: 12,
    borderRadius: radii.field,
    backgroundColor: colors.page,
  },
})
