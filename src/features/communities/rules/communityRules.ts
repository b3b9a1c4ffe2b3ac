import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { Question } from '@/toolkit/rules/questions'

export const longestName = 120

interface Form {
  groupName: string
  category: string
  /** Empty if there is none. */
  image: unknown
  /** Where the community applies: one entry for each country. */
  zipCode: readonly unknown[]
  questionnaire: readonly Question[]
  questionnaire_enable: boolean
}

/** It applies somewhere. */
export const scopeRules = ({ zipCode }: Pick<Form, 'zipCode'>): FieldRule<'zipCode'>[] => [
  [zipCode.length > 0, 'Please enter location.', 'zipCode'],
]

/** What a community needs before it can be saved. */
export const communityRules = (form: Form): FieldRule<keyof Form>[] => [
  [
    !form.questionnaire_enable || form.questionnaire.every(({ question }) => question.trim()),
    'All question fields must be filled.',
    'questionnaire',
  ],
  [form.groupName.trim() !== '', 'Please enter community name.', 'groupName'],
  [form.category !== '', 'Please select category.', 'category'],
  [!!form.image, 'Please select image.', 'image'],
  ...scopeRules(form),
]

/** Whether the settings let a person found one more. */
export const mayFound = (settings: {
  is_community: string
  total_communities_allowed: string
  create_total_community: string
}) =>
  settings.is_community !== '0' && Number(settings.total_communities_allowed) > Number(settings.create_total_community)
