import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { TabRow } from '@/toolkit/ui/layout/TabRow'
import { QuestionEditor } from '@/toolkit/ui/questions/QuestionEditor'
import { PrivacySettings } from './PrivacySettings'
import { useCommunityDraft } from '../communityFormSlice'

const tabs = [
  { label: 'Privacy Settings', value: 'privacy' },
  { label: 'Questionnaire', value: 'questions' },
] as const

type Tab = (typeof tabs)[number]['value']

/** Who may join a community, where it applies, and what it asks. Every choice goes into the draft at once. */
export default function MoreOptions({ navigation, route }: ScreenProps<'MoreOptions'>) {
  const user = useLoginGate()
  const { selectType, checksFirst } = route.params ?? {}
  const tab: Tab = selectType === 1 ? 'questions' : 'privacy'
  /** The form has led to the first tab alone. */
  const choose = (chosen: Tab) =>
    navigation.setParams({ selectType: chosen === 'questions' ? 1 : 0, checksFirst: false })
  return (
    <Column fill ground="surface">
      <HeaderBar title="More Options" />
      {user && (
        <>
          <Column style={{ paddingTop: 10 }}>
            <TabRow items={tabs} value={tab} onChange={choose} />
          </Column>
          <KeyboardPage key={tab}>
            {tab === 'privacy' ? (
              <PrivacySettings checksFirst={checksFirst} />
            ) : (
              <Questionnaire checksFirst={checksFirst} onSave={navigation.goBack} />
            )}
          </KeyboardPage>
        </>
      )}
    </Column>
  )
}

function Questionnaire(props: { checksFirst?: boolean; onSave: () => void }) {
  const { draft, onChange } = useCommunityDraft()
  return (
    <QuestionEditor
      firstStays
      emptiesWhenOff
      value={{ isOn: draft.questionnaire_enable, questions: draft.questionnaire }}
      onChange={({ isOn, questions }) => onChange({ questionnaire_enable: isOn, questionnaire: questions })}
      {...props}
    />
  )
}
