import { useNavigation, useRoute } from '@react-navigation/native'
import type { ScreenProps } from '@/navigation/routes'
import { Card } from '@/toolkit/ui/layout/Card'
import { QuestionEditor } from '@/toolkit/ui/questions/QuestionEditor'
import { useEventDraft } from '../eventFormSlice'

/** What guests are asked when they join. */
export function QuestionTab() {
  const navigation = useNavigation()
  const { params } = useRoute<ScreenProps<'eventSettingPage'>['route']>()
  const { draft, onChange } = useEventDraft()
  return (
    <Card>
      <QuestionEditor
        value={{ isOn: draft.hasQuestions, questions: draft.questions }}
        onChange={({ isOn, questions }) => onChange({ hasQuestions: isOn, questions })}
        onSave={navigation.goBack}
        checksFirst={params?.checksFirst}
      />
    </Card>
  )
}
