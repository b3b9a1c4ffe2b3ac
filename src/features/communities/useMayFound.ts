import { useAppSelector, useUser } from '@/core/store/hooks'
import { communityKind } from '@/features/sharing/communityKind'
import type { LoaderOptions } from '@/toolkit/screens/useLoader'
import { useRequest } from '@/toolkit/screens/useRequest'
import { getCommunitySetting } from './requests'
import { mayFound } from './rules/communityRules'

/** Whether the user may create another community. It is asked for again once they have. */
export function useMayFound(options?: Pick<LoaderOptions, 'reloadsOnReturn'>) {
  const user = useUser()
  const version = useAppSelector((state) => state.records.createdAt[communityKind.name])
  const { data, reload } = useRequest(() => getCommunitySetting(), user && 'may found', { ...options, version })
  return { mayFound: data !== null && mayFound(data), reload }
}
