import { useUser } from '@/core/store/hooks'
import type { CommunityRecord } from '@/features/sharing/types'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { useJoin } from './useJoin'

/** Joins a community, or leaves it. The one who has created it has no such button. */
export function JoinButton({ community, keepsAnswers }: { community: CommunityRecord; keepsAnswers?: boolean }) {
  const isOwn = useUser()?.user_id === community.create_by
  const { label, isMember, isPending, isBusy, press, dialog } = useJoin(community, { keepsAnswers })
  if (isOwn) return null
  return (
    <>
      <AppButton
        kind={isMember ? 'smallOutline' : 'small'}
        label={label}
        about={community.group_name}
        busy={isBusy}
        disabled={isPending}
        onPress={press}
      />
      {dialog}
    </>
  )
}
