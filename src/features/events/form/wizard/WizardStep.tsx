import type { ReactNode } from 'react'
import { useForm } from '@/toolkit/forms/useForm'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { useEventDraft } from '../eventFormSlice'
import type { EventDraft } from '../types'

export type StepForm = ReturnType<typeof useForm<EventDraft>>

interface Props {
  title: string
  rules: (draft: EventDraft) => readonly FieldRule<keyof EventDraft>[]
  /** Gives what follows, or nothing to stay. */
  send: () => { next: () => void } | Promise<{ next: () => void } | void>
  children: (form: StepForm) => ReactNode
}

/** One of three screens that fill the draft, as the form does on one. Nothing leads to them. */
export function WizardStep({ title, rules, send, children }: Props) {
  const form = useForm<EventDraft>({ ...useEventDraft(), rules, send })
  return (
    <Column fill ground="page">
      <HeaderBar title={title} />
      <KeyboardPage liftsFooter footer={<FormBar label="NEXT" busy={form.isBusy} onPress={form.submit} />}>
        {children(form)}
      </KeyboardPage>
    </Column>
  )
}
