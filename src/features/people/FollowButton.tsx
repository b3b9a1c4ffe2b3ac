import { useUser } from '@/core/store/hooks'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import type { Followable } from './types'
import { useFollow } from './useFollow'

interface Props {
  person: Followable & { first_name: string }
  /** The label while the person is followed. */
  whenFollowed?: 'Following' | 'Unfollow'
  disabled?: boolean
}

/** Follows a person, or ends that. It isn't there until it is known which. */
export function FollowButton({ person, whenFollowed = 'Following', disabled }: Props) {
  const { isFollowed, toggle } = useFollow(person.user_id, person.isFollowed)
  // On their own page, people see it as others do, but it isn't what they came for.
  const isOwn = useUser()?.user_id === person.user_id
  if (isFollowed === undefined) return null
  return (
    <AppButton
      kind={isFollowed || isOwn ? 'smallOutline' : 'small'}
      label={isFollowed ? whenFollowed : 'Follow'}
      about={person.first_name}
      disabled={disabled}
      onPress={toggle}
    />
  )
}
