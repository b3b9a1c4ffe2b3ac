import type { ScreenProps } from '@/navigation/routes'
import { isUnfinished } from '@/toolkit/back/unfinished'
import { askToDiscard } from '@/toolkit/back/useDiscardGuard'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { TabStrip } from '@/toolkit/ui/layout/TabStrip'
import { Heading } from '@/toolkit/ui/text/Heading'
import { CostTab } from './CostTab'
import { DisplayTab } from './DisplayTab'
import { HostTab } from './HostTab'
import { PerformersTab } from './PerformersTab'
import { QuestionTab } from './QuestionTab'
import { RsvpTab } from './RsvpTab'
import { settingsTabs, type SettingsTab } from './settingsTabs'
import { TicketTab } from './TicketTab'

const contents: Record<SettingsTab, React.ComponentType> = {
  Host: HostTab,
  RSVPs: RsvpTab,
  Questionnaire: QuestionTab,
  'Display + Privacy': DisplayTab,
  Cost: CostTab,
  'Ticket link': TicketTab,
  'Add Performers': PerformersTab,
}

const tabs = settingsTabs.map(({ value, icon }) => ({ value, icon, label: value }))

/** What the form of an event leaves out. Each change goes into the draft at once. */
export default function EventSettingPage({ navigation, route }: ScreenProps<'eventSettingPage'>) {
  const focusedItem = route.params?.quickAction ?? 'Host'
  const Content = contents[focusedItem]
  /** What a tab has not yet put into the draft goes with it. The form has led to the first one alone. */
  const choose = async (quickAction: SettingsTab) => {
    if (quickAction === focusedItem || !isUnfinished(route) || (await askToDiscard()))
      navigation.setParams({ quickAction, checksFirst: false })
  }
  return (
    <Column fill ground="page">
      <HeaderBar title="Event Setting" />
      <TabStrip items={tabs} value={focusedItem} onChange={(tab) => void choose(tab)} />
      <KeyboardPage key={focusedItem} pad={10} gap={10}>
        <Column padX={6} style={{ paddingTop: 6 }}>
          <Heading>{focusedItem}</Heading>
        </Column>
        <Content />
      </KeyboardPage>
    </Column>
  )
}
