import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { formatNumber } from '@/toolkit/rules/shortForms'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { useRequest } from '@/toolkit/screens/useRequest'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { communityDetails } from '../communityDetails'
import { getCommunityRules } from '../requests'
import { readRules } from '../rules/readRules'
import type { RuleRecord } from '../types'

/** What the people who run a community ask of its members. */
export default function GroupRules({ route, navigation }: ScreenProps<'GroupRules'>) {
  return useLoginGate() && <Rules community_id={route.params.communityId} onVisit={navigation.goBack} />
}

function Rules({ community_id, onVisit }: { community_id: string; onVisit: () => void }) {
  const community = useDetail(communityDetails, community_id).preview
  const rules = useRequest(async () => {
    const answer = await getCommunityRules({ community_id })
    // Of a community without any, the server may say that it has found nothing.
    return { ...answer, data: readRules(answer.data) }
  }, community_id)

  return (
    <Column fill ground="page">
      <HeaderBar title="Community Rules" hasLongTitle />
      <LoadedPage
        request={rules}
        skeleton={
          <Column padY={10}>
            <SkeletonCards pictureSize={0} />
          </Column>
        }
      >
        {(rules) => (
          <Column gap={10} pad={10}>
            {community && (
              <Card>
                <ListRow
                  picture={community.image}
                  title={community.name}
                  subtitle={community.members ? `${formatNumber(community.members)} members` : undefined}
                />
              </Card>
            )}
            <Text color="secondary" style={{ paddingHorizontal: 6, paddingVertical: 4 }}>
              These rules come from the community admins.
            </Text>
            <RuleCards rules={rules} />
          </Column>
        )}
      </LoadedPage>
      <FormBar label="Visit Community" onPress={onVisit} />
    </Column>
  )
}

function RuleCards({ rules }: { rules: RuleRecord[] }) {
  if (!rules.length) {
    return (
      <Text align="center" style={{ paddingVertical: 32 }}>
        No rules data found
      </Text>
    )
  }
  return rules.map(({ title, description }, index) => (
    <Card key={index} gap={4}>
      <Heading>{title}</Heading>
      <Text>{description}</Text>
    </Card>
  ))
}
