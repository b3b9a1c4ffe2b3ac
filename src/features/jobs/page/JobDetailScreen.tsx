import { useLoginGate } from '@/features/accounts/useLoginGate'
import { SellerCard } from '@/features/people/SellerCard'
import { sellerProfiles } from '@/features/people/sellerProfiles'
import type { ScreenProps } from '@/navigation/routes'
import { shareLink } from '@/toolkit/outside/openLinks'
import { getCommentDateString } from '@/toolkit/rules/dates'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { useNow } from '@/toolkit/screens/useNow'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Heading } from '@/toolkit/ui/text/Heading'
import { RichText } from '@/toolkit/ui/text/RichText'
import { Text } from '@/toolkit/ui/text/Text'
import { jobDetails } from '../jobDetails'
import { JobTags } from '../parts/JobTags'
import { SaveJobButton } from '../parts/SaveJobButton'
import type { JobDetails } from '../types'
import { ApplyBar } from './ApplyBar'
import { CompanyCard } from './CompanyCard'
import { JobPageSkeleton } from './JobPageSkeleton'

/** One job: what it is, who offers it and how to apply. */
export default function JobDetailScreen({ route }: ScreenProps<'JobDetailScreen'>) {
  return useLoginGate('above') && <JobPage job_id={route.params.job_id} />
}

function JobPage({ job_id }: { job_id: string }) {
  const detail = useDetail(jobDetails, job_id, { reloadsOnReturn: true })
  const job = detail.data
  const link = job?.link

  return (
    <Column fill ground="page">
      <HeaderBar
        title={(job ?? detail.preview)?.title ?? 'Job'}
        hasLongTitle
        right={job && <IconButton icon="share-3" label="Share" onPress={() => void shareLink(link)} />}
      />
      <LoadedPage request={detail} skeleton={<JobPageSkeleton />}>
        {(job) => <Cards job={job} />}
      </LoadedPage>
      {job && <ApplyBar job={job} />}
    </Column>
  )
}

function Cards({ job }: { job: JobDetails }) {
  const poster = useDetail(sellerProfiles, job.poster, { reloadsOnReturn: true })
  return (
    <Column gap={10} pad={10}>
      <JobCard job={job} />
      {job.company ? <CompanyCard job={job} poster={poster.data} /> : null}
      {job.description ? (
        <Card gap={8}>
          <Heading>Job description</Heading>
          <RichText html={job.description} limit={500} />
        </Card>
      ) : null}
      <Card>
        <SellerCard page="job" seller={poster.data} request={poster} itemId={job.id} />
      </Card>
    </Column>
  )
}

function JobCard({ job }: { job: JobDetails }) {
  const facts = [getCommentDateString(job.postedAt, useNow()), job.workType, job.amount && `$${job.amount}`, job.rate]
  return (
    <Card gap={12}>
      <Row gap={16} align="start">
        <Column fill>
          <Heading>{job.title}</Heading>
          {job.company ? <Text color="secondary">{job.company}</Text> : null}
        </Column>
        <SaveJobButton job={job} />
      </Row>
      <JobTags tags={job.tags} />
      <Row wrap gap={12}>
        {facts.filter(Boolean).map((fact) => (
          <Row key={fact} gap={6}>
            <Row ground="idle" radius="full" style={{ width: 6, height: 6 }} />
            <Text>{fact}</Text>
          </Row>
        ))}
      </Row>
    </Card>
  )
}
