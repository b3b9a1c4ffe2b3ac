import type { Outcome } from '@/core/api/answer'
import { problemOf } from './problemOf'
import { useForm } from './useForm'

const initial = { title: '', isFree: false }
const send = () => {}

export function useMisusedForms(outcome: Outcome<null>) {
  const form = useForm({
    initial,
    rules: ({ title }) => [[title !== '', 'Please enter a title.', 'title']],
    send: async ({ isFree }) => (isFree ? { field: 'isFree', message: 'Not for free.' } : problemOf(outcome, 'title')),
  })
  // @ts-expect-error There is no such field.
  form.field('titel')
  // @ts-expect-error A value of another kind.
  form.field('isFree').onChange('1')
  // @ts-expect-error A rule names a field of this form.
  useForm({ initial, send, rules: () => [[false, 'Please enter a price.', 'price']] })
  // @ts-expect-error No rule goes without a field.
  useForm({ initial, send, rules: () => [[false, 'Please enter a title.']] })
  // @ts-expect-error A refusal is laid on a field of this form.
  useForm({ initial, rules: () => [], send: () => problemOf(outcome, 'price') })
  // @ts-expect-error A draft needs a way to change it.
  useForm({ draft: initial, send, rules: () => [] })
}
