import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { useAppDispatch } from '@/core/store/hooks'
import { openItem } from '@/features/content/openItem'
import { shareLink } from '@/toolkit/outside/openLinks'
import { getCommentDateString } from '@/toolkit/rules/dates'
import { useNow } from '@/toolkit/screens/useNow'
import { radii } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { SidePicture } from '@/toolkit/ui/media/SidePicture'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'
import { Text } from '@/toolkit/ui/text/Text'
import { jobDetails } from './jobDetails'
import { JobTags } from './parts/JobTags'
import { SaveJobButton } from './parts/SaveJobButton'
import type { Job } from './types'

interface Props {
  job: Job
  /** What is shared above the job's link. */
  shareTitle?: string
  /** Takes the place of bookmark and share: the poster's own menu. */
  menu?: ReactNode
  /** What else the poster is told of it. */
  children?: ReactNode
}

/** A job in a list of cards. */
export function JobRow({ job, shareTitle, menu, children }: Props) {
  const { id, title, company, logo, tags, place } = job
  const dispatch = useAppDispatch()
  const details = [getCommentDateString(job.postedAt, useNow()), place].filter(Boolean)

  const open = () => {
    dispatch(jobDetails.headStart(job))
    openItem('job', id)
  }

  return (
    <Card pad={0}>
      <Touch label={[title, company, ...details].filter(Boolean).join(', ')} onPress={open}>
        <Column gap={10} pad={12}>
          <Row gap={12} align="start" style={[styles.head, { paddingRight: menu ? 32 : 80 }]}>
            <SidePicture source={logo} size={48} />
            <Column fill>
              <Text variant="heading" lines={2}>
                {title}
              </Text>
              {company ? (
                <Text color="secondary" lines={1}>
                  {company}
                </Text>
              ) : null}
            </Column>
          </Row>
          <JobTags tags={tags} />
          <Text variant="note" color="secondary" lines={1}>
            {details.join(' • ')}
          </Text>
        </Column>
      </Touch>
      {children}
      {/* Beside the button that the card is: screen readers don't find one that is inside another. */}
      <Row gap={16} style={styles.controls}>
        {menu ?? (
          <>
            <SaveJobButton job={job} about={title} />
            <IconButton
              icon="share-3"
              size={20}
              label={`Share: ${title}`}
              onPress={() => void shareLink(job.link, shareTitle)}
            />
          </>
        )}
      </Row>
    </Card>
  )
}

/** A screenful of grey shapes of the size of a row. */
export const JobRowSkeletons = () => (
  <SkeletonCards rows={5} gap={10}>
    <Row gap={12}>
      <Skeleton width={48} height={48} radius={radii.field} />
      <Column fill gap={8}>
        <Skeleton width="60%" height={16} />
        <Skeleton width="40%" height={12} />
      </Column>
    </Row>
    <Skeleton width="60%" height={24} />
    <Skeleton width="50%" height={16} />
  </SkeletonCards>
)

/** The buttons stand beside the title, even if nothing else does. */
const controlSize = 32

const styles = StyleSheet.create({
  head: { minHeight: controlSize },
  controls: { position: 'absolute', top: 12, right: 12, minHeight: controlSize },
})
