import { StyleSheet } from 'react-native'
import { Column } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'
import { AuthorSkeleton } from './card/AuthorSkeleton'

/** Cards of posts while their list loads. */
export const PostCardSkeleton = ({ cards = 3 }: { cards?: number }) => (
  <SkeletonCards rows={cards} gap={10}>
    <AuthorSkeleton />
    <Column gap={8} justify="center" style={styles.text}>
      <Skeleton width="85%" height={14} />
      <Skeleton width="60%" height={14} />
    </Column>
    <Skeleton height={250} radius={10} />
    <Column justify="end" style={styles.actions}>
      <Skeleton width="60%" height={14} />
    </Column>
  </SkeletonCards>
)

/** The heights of two lines, and of the counts and buttons under a card's pictures. */
const styles = StyleSheet.create({ text: { height: 48 }, actions: { height: 64 } })
