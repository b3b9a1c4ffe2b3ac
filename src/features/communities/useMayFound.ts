import { useAppSelector, useUser } from '@/core/store/hooks'
import { communities } from '@/features/sharing/communities'
import { useRequest } from '@/toolkit/screens/useRequest'
import { getCommunitySetting } from './requests'
import { mayFound } from './rules/communityRules'

/** Whether the user may create another community. It is asked for again once they have. */
export function useMayFound(): boolean {
  const user = useUser()
  const version = useAppSelector((state) => state.records.createdAt[communities.name])
  const { data } = useRequest(() => getCommunitySetting(), user && 'may found', { version })
  return data !== null && mayFound(data)
}
