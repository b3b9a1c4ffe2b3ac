import { useForm } from '@/toolkit/forms/useForm'
import type { FieldRule } from '@/toolkit/rules/firstFailing'

/** `useForm` for fields that keep their values elsewhere: `submit` tells the first rule that fails, or else goes on. */
export function useChecks<Field extends string>(rules: readonly FieldRule<Field>[], next: () => void) {
  const form = useForm({ initial: {} as Record<Field, unknown>, rules: () => rules, send: next })
  // Several fields may fail with the same words, and only the mended one loses its mark.
  const isBroken = (name: Field) => rules.some(([holds, , field]) => !holds && field === name)
  return { submit: form.submit, errorOf: (name: Field) => (isBroken(name) ? form.field(name).error : undefined) }
}
