import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { BoostButtons } from '@/features/boost/BoostButtons'
import type { Boosting } from '@/features/boost/useBoost'
import { ReviewBadge } from '@/features/content/ReviewBadge'
import { OwnItemsPage } from '@/features/sharing/OwnItemsPage'
import { tellGoingLive } from '@/features/sharing/tellGoingLive'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { JobRow, JobRowSkeletons } from '../JobRow'
import { jobKind } from '../jobKind'
import { readJob } from '../readJob'
import { getOwnJobs } from '../requests'
import type { Job } from '../types'

/** The jobs that the user has posted, in every state, with the ways to change, share and boost them. */
export default function MyJobList(_: ScreenProps<'MyJobList'>) {
  return (
    <OwnItemsPage
      kind="job"
      form="FindJob"
      records={jobKind}
      load={() => getOwnJobs()}
      read={readJob}
      title="Your Job"
      addLabel="Post a job"
      afterSharing={{ onShared: () => tellGoingLive('Job') }}
    >
      {(list, { boosting, share }) => (
        <List
          layout="cards"
          list={list}
          empty={{ picture: AppImages.noJobs, text: 'No Job data found' }}
          skeleton={<JobRowSkeletons />}
        >
          {(job) => (
            <JobRow job={job} menu={<JobMenu job={job} onShare={() => share(job.id)} />}>
              <JobState job={job} boosting={boosting} />
            </JobRow>
          )}
        </List>
      )}
    </OwnItemsPage>
  )
}

function JobMenu({ job: { id, title }, onShare }: { job: Job; onShare: () => void }) {
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <IconButton icon="dots-vertical" size={20} label={`Menu: ${title}`} onPress={() => setOpen(true)} />
      <ActionSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={title}
        actions={[
          { label: 'Edit', icon: 'pencil', onPress: () => navigation.navigate('JobCategory', { job_id: id }) },
          { label: 'Share Community', icon: 'users-group', onPress: onShare },
        ]}
      />
    </>
  )
}

function JobState({ job, boosting }: { job: Job; boosting: Boosting }) {
  const { id, title, company: subtitle, logo } = job
  return (
    <Column gap={10} padX={12} style={{ paddingBottom: 12 }}>
      {job.isScheduled && (
        <Row gap={6}>
          <Icon name="clock" size={14} color="secondary" />
          <Text variant="note" weight="semiBold">
            Scheduled
          </Text>
        </Row>
      )}
      <Row wrap gap={12} justify="between">
        <ReviewBadge state={job.review} />
        {job.review === 'approved' && (
          <BoostButtons
            boosting={boosting}
            item={{ id, title, subtitle, media: logo ? { uri: logo, video: false } : undefined }}
          />
        )}
      </Row>
    </Column>
  )
}
