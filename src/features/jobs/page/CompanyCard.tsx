import { FollowButton } from '@/features/people/FollowButton'
import type { Seller } from '@/features/people/types'
import { useOpenStore } from '@/features/people/useOpenStore'
import { openWebLink } from '@/toolkit/outside/openLinks'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { SidePicture } from '@/toolkit/ui/media/SidePicture'
import { ExpandableText } from '@/toolkit/ui/text/ExpandableText'
import { Text } from '@/toolkit/ui/text/Text'
import type { JobDetails } from '../types'

interface Props {
  job: JobDetails
  /** Null while their profile loads. */
  poster: Seller | null
}

/** Who offers a job. Following the company follows the person who has posted it. */
export function CompanyCard({ job: { company, companyAbout, companyWebsite, logo, poster: posterId }, poster }: Props) {
  const openStore = useOpenStore()
  return (
    <Card gap={12}>
      <Row gap={12}>
        <Touch label={company} onPress={() => openStore(posterId)} style={{ flex: 1 }}>
          <Row gap={12} style={{ minHeight: 48 }}>
            <SidePicture source={logo} size={48} />
            <Text variant="heading" lines={2} style={{ flexShrink: 1 }}>
              {company}
            </Text>
          </Row>
        </Touch>
        {poster && <FollowButton person={{ ...poster, first_name: company }} />}
      </Row>
      {companyAbout ? <ExpandableText text={companyAbout} limit={50} /> : null}
      {companyWebsite ? (
        <AppButton kind="secondary" icon="world" label="Website" onPress={() => void openWebLink(companyWebsite)} />
      ) : null}
    </Card>
  )
}
