import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { communities } from '@/features/sharing/communities'
import { shares } from '@/features/sharing/shares'
import type { CommunityRecord } from '@/features/sharing/types'
import { shareLink } from '@/toolkit/outside/openLinks'
import { colors } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { inactiveCommunity } from '../requests'

/** The state of a community that the user has joined, with its link and code; whoever has created it gets its menu too. */
export function MemberTools({ community }: { community: CommunityRecord }) {
  const { id, group_name, status, sharable_link, create_by } = community
  const navigation = useNavigation()
  const isOwn = useUser()?.user_id === create_by
  const isActive = status === '1'
  return (
    <Column padX={12}>
      <Divider />
      <Row gap={16} style={{ minHeight: 48 }}>
        <Column fill>
          <StatusBadge label={isActive ? 'Active' : 'Inactive'} color={isActive ? colors.good : colors.error} />
        </Column>
        <IconButton
          icon="share-3"
          size={20}
          label={`Share: ${group_name}`}
          onPress={() => void shareLink(sharable_link)}
        />
        <IconButton
          icon="qrcode"
          size={20}
          label={`QR code: ${group_name}`}
          onPress={() => navigation.navigate('QRcodeScreen', { communityId: id })}
        />
        {isOwn && <OwnerMenu community={community} />}
      </Row>
    </Column>
  )
}

function OwnerMenu({ community: { id, group_name, status } }: { community: CommunityRecord }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(false)
  const isActive = status === '1'

  const turn = async () => {
    const next = isActive ? '0' : '1'
    const { ok } = await underLoader(inactiveCommunity({ community_id: id, status: next }))
    if (!ok) return
    dispatch(communities.changed(id, { status: next }))
    // The lists of all communities leave out what stands in one that sleeps.
    dispatch(shares.created())
  }
  return (
    <>
      <IconButton icon="dots-vertical" size={20} label={`Menu: ${group_name}`} onPress={() => setOpen(true)} />
      <ActionSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={group_name}
        actions={[
          {
            label: 'Edit',
            icon: 'pencil',
            onPress: () => navigation.navigate('CommunityCategory', { isEdit: true, Community_id: id }),
          },
          { label: isActive ? 'Inactive' : 'Active', icon: isActive ? 'eye-off' : 'eye', onPress: () => void turn() },
        ]}
      />
    </>
  )
}
