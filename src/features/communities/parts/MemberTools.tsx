import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { communityKind } from '@/features/sharing/communityKind'
import { shareKind } from '@/features/sharing/shareKind'
import type { Community } from '@/features/sharing/types'
import { shareLink } from '@/toolkit/outside/openLinks'
import { colors } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { inactiveCommunity } from '../requests'

/** The state of a community that the user has joined, with its link and code; whoever has created it gets its menu too. */
export function MemberTools({ community }: { community: Community }) {
  const { id, name, isActive, link, founderId } = community
  const navigation = useNavigation()
  const isOwn = useUser()?.user_id === founderId
  return (
    <Column padX={12}>
      <Divider />
      <Row gap={16} style={{ minHeight: 48 }}>
        <Column fill>
          <StatusBadge label={isActive ? 'Active' : 'Inactive'} color={isActive ? colors.good : colors.error} />
        </Column>
        <IconButton icon="share-3" size={20} label={`Share: ${name}`} onPress={() => void shareLink(link)} />
        <IconButton
          icon="qrcode"
          size={20}
          label={`QR code: ${name}`}
          onPress={() => navigation.navigate('QRcodeScreen', { communityId: id })}
        />
        {isOwn && <OwnerMenu community={community} />}
      </Row>
    </Column>
  )
}

function OwnerMenu({ community: { id, name, isActive } }: { community: Community }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(false)

  const turn = async () => {
    const { ok, sent } = await underLoader(inactiveCommunity({ community_id: id, status: isActive ? '0' : '1' }))
    // Only the answer may have got lost.
    if (!ok) return sent && dispatch(communityKind.created())
    dispatch(communityKind.changed(id, { isActive: !isActive }))
    // The lists of all communities leave out what stands in one that sleeps.
    dispatch(shareKind.created())
  }
  return (
    <>
      <IconButton icon="dots-vertical" size={20} label={`Menu: ${name}`} onPress={() => setOpen(true)} />
      <ActionSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={name}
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
