import { expect, test } from 'vitest'
import { firstFailing } from './firstFailing'
import { answerRules, questionRules, readAnswers } from './questions'

test('a question of blanks is refused, even an optional one', () => {
  const rules = questionRules([
    { question: 'Why?', required: '1' },
    { question: '  ', required: '0' },
  ])
  expect(rules.find(([holds]) => !holds)).toEqual([false, 'All fields must be filled.', '1'])
})

test.each([
  ['1', ' ', 'Please fill all required fields!'],
  ['1', 'Pottery', undefined],
  ['0', '', undefined],
] as const)('required %j, answered %j: %s', (required, answer, problem) => {
  expect(firstFailing(answerRules([{ question: 'Your craft?', required, answer }]))).toBe(problem)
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
