import { useBoost } from '@/features/boost/useBoost'
import type { Seller } from '@/features/people/types'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'

/** On the user's own page. It is there while boosts of profiles are on sale. */
export function BoostProfile({ seller: { user_id, first_name, profile } }: { seller: Seller }) {
  const { canBoost, boost, dialogs } = useBoost('profile')
  const item = { id: user_id, title: first_name, media: { uri: profile, video: false } }
  return (
    <>
      {canBoost && <AppButton kind="small" icon="rocket" label="Boost" onPress={() => boost(item)} />}
      {dialogs}
    </>
  )
}
