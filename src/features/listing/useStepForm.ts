import { useRef } from 'react'
import { useForm } from '@/toolkit/forms/useForm'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { useDraft } from './addProductSlice'
import type { ListingDraft } from './types'

type WayOn = () => void | Promise<{ next: () => void } | void>

export type StepForm = ReturnType<typeof useStepForm>

/** The draft as the form of a step that has several ways on: `onPress={form.checked(openPreview)}`. */
export function useStepForm(rules: (draft: ListingDraft) => readonly FieldRule<keyof ListingDraft>[]) {
  const chosen = useRef<WayOn>(undefined)
  const { submit, ...form } = useForm({ ...useDraft(), rules, send: () => chosen.current?.() })
  const checked = (wayOn: WayOn) => () => {
    chosen.current = wayOn
    submit()
  }
  return { ...form, checked }
}
