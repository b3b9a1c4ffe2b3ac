import { expect, test } from 'vitest'
import { firstFailing } from './firstFailing'
import { answerRules, matchAnswers, questionRules, readAnswers } from './questions'

test('a question of blanks is refused, even an optional one', () => {
  const rules = questionRules([
    { question: 'Why?', required: '1' },
    { question: '  ', required: '0' },
  ])
  expect(rules.find(([holds]) => !holds)).toEqual([false, 'All fields must be filled.', '1'])
})

test.each([
  ['1', ' ', 'Please fill all required fields!'],
  [1 as unknown as '1', ' ', 'Please fill all required fields!'],
  ['1', 'Pottery', undefined],
  ['0', '', undefined],
] as const)('required %j, answered %j: %s', (required, answer, problem) => {
  expect(firstFailing(answerRules([{ question: 'Your craft?', required, answer }]))).toBe(problem)
})

test('answers follow their questions, and what was written for one that was reworded is told apart', () => {
  const asked = ['A guest?', 'A guest?', 'Which craft?'].map((question) => ({ question, required: '0' as const }))
  const { answered, left } = matchAnswers(asked, [
    { question: 'Your craft?', answer: 'Pottery' },
    { question: 'A guest?', answer: 'Ann' },
    { question: 'A guest?', answer: 'Bo' },
  ])
  expect(answered.map(({ answer }) => answer)).toEqual(['Ann', 'Bo', undefined])
  expect(left).toEqual([{ question: 'Your craft?', answer: 'Pottery' }])
  expect(firstFailing(answerRules(answered))).toBe('The questions have changed. Please answer them.')
})

test.each([
  ['[{"question":"Why?","answer":"Because","user_name":"Ben"}]', [{ question: 'Why?', answer: 'Because' }]],
  ['[null,3,{"question":{}},{"question":"Why?","answer":{}}]', [{ question: 'Why?', answer: '' }]],
  ['""', []],
  ['', []],
  [undefined, []],
])('the answers of %j', (json, answers) => {
  expect(readAnswers(json)).toEqual(answers)
})
