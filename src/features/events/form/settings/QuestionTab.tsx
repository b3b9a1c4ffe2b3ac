import { useNavigation } from '@react-navigation/native'
import { Card } from '@/toolkit/ui/layout/Card'
import { QuestionEditor } from '@/toolkit/ui/questions/QuestionEditor'
import { useEventDraft } from '../eventFormSlice'

/** What guests are asked when they join. */
export function QuestionTab() {
  const navigation = useNavigation()
  const { draft, onChange } = useEventDraft()
  return (
    <Card>
      <QuestionEditor
        value={{ isOn: draft.hasQuestions, questions: draft.questions }}
        onChange={({ isOn, questions }) => onChange({ hasQuestions: isOn, questions })}
        onSave={navigation.goBack}
      />
    </Card>
  )
}
