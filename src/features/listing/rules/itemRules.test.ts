import { expect, test } from 'vitest'
import type { CategoryRecord } from '@/features/marketplace/types'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { descriptionRules, titleRules } from './itemRules'

test.each([
  ['   ', 'Title cannot be empty.'],
  ['TV', 'Minimum title length is 3.'],
  [' a ', undefined],
])('the title %j: %s', (title, message) => {
  expect(firstFailing(titleRules(title))).toBe(message)
})

const category = {
  cat_attibute: [{ filter_id: 'colour', type: 'dropdown' }],
  extra_attibute: [{ id: '3' }],
} as CategoryRecord

test.each([
  ['colour', 'Red', undefined],
  ['colour', null, 'Please select appropriate values for attributes.'],
  // As an edited listing has it whose colour is no longer offered.
  ['colour', '', 'Please select appropriate values for attributes.'],
  ['an attribute of earlier', '', undefined],
])('%s as %j: %s', (filter_id, value, message) => {
  const draft = { category, productCondition: '', productAttributes: [{ filter_id, value_id: '', value }] }
  expect(firstFailing(descriptionRules(draft))).toBe(message)
})
