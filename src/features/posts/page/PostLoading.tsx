import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { AuthorSkeleton } from '../card/AuthorSkeleton'

/** The shapes of a post's page while it loads. */
export const PostLoading = () => (
  <Column role="progressbar" aria-label="Loading" gap={12} pad={edge}>
    <AuthorSkeleton />
    <Skeleton width="80%" height={16} />
    <Skeleton width="60%" height={16} />
    <Skeleton height={300} radius={10} />
  </Column>
)
