import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { useStartCreating } from '@/features/header/useStartCreating'
import type { SharePostType } from '@/features/sharing/types'
import { edge } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { Icon } from '@/toolkit/ui/text/Icon'
import type { CommunityDetails } from '../types'
import type { Joining } from '../useJoin'

const chips = [
  { label: 'Post', code: '1' },
  { label: 'Marketplace', code: '4' },
  { label: 'Event', code: '2' },
] as const

const more = [
  { label: 'Deals', code: '3', icon: 'ticket' },
  { label: 'Job', code: '5', icon: 'briefcase' },
] as const

interface Props {
  community: CommunityDetails
  kind: SharePostType
  onChange: (kind: SharePostType) => void
  /** Left out for the one who has created the community. */
  join?: Joining
}

/** Chooses the kind of items that the page lists, and adds a post to them. */
export function KindChips({ community, kind, onChange, join }: Props) {
  const navigation = useNavigation()
  const startCreating = useStartCreating()
  const [isOpen, setOpen] = useState(false)
  const chosenMore = more.find(({ code }) => code === kind)
  const { id } = community

  return (
    <Row gap={4} ground="surface" style={{ paddingLeft: edge, paddingTop: 8, paddingBottom: 12 }}>
      <Touch
        label="New post"
        hitSlop={2}
        onPress={() => startCreating(() => navigation.navigate('FeedAdd', { communityId: id }))}
      >
        <Row justify="center" radius="full" ground="action" style={{ width: 40, height: 40 }}>
          <Icon name="plus" color="white" />
        </Row>
      </Touch>
      <Column fill>
        <ChipRow>
          {chips.map(({ label, code }) => (
            <Chip key={code} label={label} chosen={code === kind} onPress={() => onChange(code)} />
          ))}
          <Chip icon="dots" label={chosenMore?.label ?? 'More'} chosen={!!chosenMore} onPress={() => setOpen(true)} />
        </ChipRow>
      </Column>
      <ActionSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        actions={[
          ...more.map(({ label, code, icon }) => ({ label, icon, onPress: () => onChange(code) })),
          ...(join
            ? [{ label: join.menuLabel, icon: 'users' as const, onPress: () => join.isPending || join.press() }]
            : []),
          {
            label: 'Rules',
            icon: 'notes' as const,
            onPress: () => navigation.navigate('GroupRules', { communityId: id }),
          },
        ]}
      />
    </Row>
  )
}
