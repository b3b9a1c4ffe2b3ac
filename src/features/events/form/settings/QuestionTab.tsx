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
        value={{ isOn: draft.questionnaire_enable === '1', questions: draft.questionnaire }}
        onChange={({ isOn, questions }) =>
          onChange({ questionnaire_enable: isOn ? '1' : '0', questionnaire: questions })
        }
        onSave={navigation.goBack}
      />
    </Card>
  )
}
