import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import type { Joining } from './useJoin'

/** Joins a community, or leaves it. `about` names the community, in a list. */
export const JoinButton = ({ join, about }: { join: Joining; about?: string }) => (
  <AppButton
    kind={join.isMember ? 'smallOutline' : 'small'}
    label={join.label}
    about={about}
    busy={join.isBusy}
    disabled={join.isPending}
    onPress={join.press}
  />
)
