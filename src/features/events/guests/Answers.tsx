import { useLoginGate } from '@/features/accounts/useLoginGate'
import { UserBadges } from '@/features/people/UserBadges'
import type { ScreenProps } from '@/navigation/routes'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useRequest } from '@/toolkit/screens/useRequest'
import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { AnswerList } from '@/toolkit/ui/questions/AnswerList'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { questionDataList } from './requests'
import type { Guest } from './types'

/** What one guest has answered to an event's questions. Only the host gets here. */
export default function Answers({ route }: ScreenProps<'DisplayQuestionsData'>) {
  const { eventId, guestId } = route.params
  const user = useLoginGate()
  const request = useRequest(() => questionDataList({ event_id: eventId }), user && eventId)
  const guest = request.data?.find(({ id }) => id === guestId) ?? null

  return (
    <Column fill ground="page">
      <HeaderBar title="Guest List" />
      <LoadedPage request={{ ...request, data: guest }}>{(guest) => <GuestAnswers guest={guest} />}</LoadedPage>
    </Column>
  )
}

const GuestAnswers = ({ guest }: { guest: Guest }) => (
  <Column gap={16} padX={10} padY={16}>
    <Row gap={12} style={{ paddingHorizontal: edge - 10 }}>
      <Avatar source={guest.profile} name={guest.first_name} />
      <Row fill gap={4}>
        <Text variant="heading" lines={1} accessibilityRole="header" style={{ flexShrink: 1 }}>
          {`User Name: ${guest.first_name}`}
        </Text>
        <UserBadges person={guest} />
      </Row>
      <Icon name="help-circle" color="action" />
    </Row>
    <AnswerList variant="cards" answers={guest.answers} />
  </Column>
)
