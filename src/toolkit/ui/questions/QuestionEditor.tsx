import { useState } from 'react'
import { useForm } from '@/toolkit/forms/useForm'
import { isRequired, questionRules, type Question } from '@/toolkit/rules/questions'
import { guardLastTap } from '@/toolkit/taps/TapGuard'
import { AppButton } from '../buttons/AppButton'
import { IconButton } from '../buttons/IconButton'
import { Checkbox } from '../choices/Checkbox'
import { Switch } from '../choices/Switch'
import { TextField } from '../fields/TextField'
import { Column, Row } from '../layout/Box'
import { Text } from '../text/Text'

export interface Questionnaire {
  isOn: boolean
  questions: readonly Question[]
}

interface Props {
  value: Questionnaire
  onChange: (value: Questionnaire) => void
  /** "Save" was pressed, and no question is blank. */
  onSave: () => void
  /** The first question has no cross. Otherwise any can go, as long as another remains. */
  firstStays?: boolean
  /** Switching off empties the list. While the editor is shown, switching on brings it back. */
  emptiesWhenOff?: boolean
  /** See `useForm`. */
  checksFirst?: boolean
}

const blank: Question = { question: '', required: '0' }

/** Where a host writes the questions for those who want to join. Each change is handed on at once. */
export function QuestionEditor({ value, onChange, onSave, firstStays, emptiesWhenOff, checksFirst }: Props) {
  const [putAside, setPutAside] = useState<readonly Question[]>([blank])
  const questions = value.questions.length ? value.questions : putAside
  const setQuestions = (changed: readonly Question[]) => onChange({ ...value, questions: changed })

  const turn = (isOn: boolean) => {
    if (!emptiesWhenOff) return onChange({ ...value, isOn })
    setPutAside(questions)
    onChange({ isOn, questions: isOn ? questions : [] })
  }
  const mark = (marked: number, isRequired: boolean) =>
    setQuestions(questions.map((one, index) => (index === marked ? { ...one, required: isRequired ? '1' : '0' } : one)))

  const form = useForm({
    draft: Object.fromEntries(questions.map(({ question }, index) => [`${index}`, question])),
    onChange: (texts) =>
      setQuestions(questions.map((one, index) => ({ ...one, question: texts[index] ?? one.question }))),
    rules: () => (value.isOn ? questionRules(questions, checksFirst) : []),
    send: () => void onSave(),
    checksFirst,
  })
  const remove = (removed: number) => {
    // The next question moves up, and its cross with it.
    guardLastTap()
    // The mark of a blank question would stay at its place, under the next one.
    form.set({})
    setQuestions(questions.filter((_, index) => index !== removed))
  }

  return (
    <Column gap={12}>
      <Switch
        isHeading
        label="Questionnaire"
        help="Ask guest questions when they RSVP. Collect emails, reason to join and more!"
        value={value.isOn}
        onChange={turn}
      />
      {value.isOn && (
        <>
          {questions.map((one, index) => {
            const name = `Question ${index + 1}`
            const canGo = firstStays ? index > 0 : questions.length > 1
            return (
              <Column key={index} role="group" aria-label={name}>
                <Row gap={24}>
                  <Column fill>
                    <Text variant="title">{name}</Text>
                  </Column>
                  <Checkbox label="Required" value={isRequired(one)} onChange={(isOn) => mark(index, isOn)} />
                  {canGo && <IconButton icon="x" label={`Remove ${name}`} onPress={() => remove(index)} />}
                </Row>
                <TextField label={name} hideLabel placeholder="Ex. What is your emails?" {...form.field(`${index}`)} />
              </Column>
            )
          })}
          <Row gap={8} padY={4}>
            <AppButton
              kind="secondary"
              icon="plus"
              label="Add Question"
              onPress={() => setQuestions([...questions, blank])}
            />
            <AppButton fill label="Save" onPress={form.submit} />
          </Row>
        </>
      )}
    </Column>
  )
}
