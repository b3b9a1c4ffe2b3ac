import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { Dimensions } from 'react-native'
import { isSame } from '@/core/isSame'
import { toast, type ToastOptions } from '@/core/signals/overlays'
import type { FieldRule } from '../rules/firstFailing'
import type { FieldError } from '../ui/fields/Field'
import { holdToast } from '../ui/overlays/ToastHost'
import type { Problem } from './problemOf'
import { useEntered } from './useEntered'
import { useSubmit } from './useSubmit'
import { useWhenInFront } from './useWhenInFront'

type FieldOf<Values> = keyof Values & string

/**
 * How sending ended: the outcome of the request, which has told its own failure; a problem to tell; or nothing, where it hasn't
 * come to that.
 * After a request, navigate in `next` only: it waits while the form is covered, and is dropped if the form was left.
 */
type Verdict<Values> = { ok: boolean } | Problem<FieldOf<Values>> | { next: () => void } | void

/** The form keeps its values itself, or edits a draft that is kept elsewhere, such as in a `formSlice`. */
type Keeper<Values> =
  | { initial: Values; draft?: never; onChange?: never }
  | { draft: Values; onChange: (changes: Partial<NoInfer<Values>>) => void; initial?: never }

interface Steps<Values> {
  /** Checked in their order at each attempt. The first that fails ends it. */
  rules: (values: Values) => readonly FieldRule<FieldOf<Values>>[]
  /** Where a field stands on another page: opens that, whose form tells what is wrong as it `checksFirst`. */
  elsewhere?: Partial<Record<FieldOf<Values>, () => void>>
  /** Checks once as it opens. */
  checksFirst?: boolean
  /**
   * Runs when all rules hold, and never twice at a time. `set` changes values, to empty a refused code, say, but not
   * those that were edited in the meantime.
   */
  send: (values: Values, set: (changes: Partial<Values>) => void) => Verdict<Values> | Promise<Verdict<Values>>
  /** For problems that need another toast than the plain one. */
  toastOptions?: Omit<ToastOptions, 'text'>
}

/** What a field needs of its form. All fields take these properties. */
export interface FormField<Value> {
  value: Value
  onChange: (value: Value) => void
  error: FieldError | undefined
}

/**
 * Checks and sends a form: spread `field(name)` on each field, and give `submit` and `isBusy` to the button. A problem is
 * told by a toast and marks its field, which comes into view, be it on another page (`elsewhere`). Both go with the next edit or
 * attempt, and with the screen.
 */
export function useForm<Values extends object>(form: Keeper<Values> & NoInfer<Steps<Values>>) {
  type Field = FieldOf<Values>
  const [own, setOwn] = useEntered(Object.keys(form.initial ?? {}).join(), form.initial)
  const [before, setBefore] = useState(form.initial)
  const values = (form.draft ?? own) as Values
  const { mark, tell, hold, clear } = useProblem<Field>(form.toastOptions)
  const whenInFront = useWhenInFront()

  /** Runs ahead of the next render: a field may change and submit in one go, as a code's last digit does. */
  const latest = useRef(values)
  useLayoutEffect(() => void (latest.current = values))
  const editedWhileSending = useRef(new Set<Field>())

  const set = (changes: Partial<Values>) => {
    clear()
    latest.current = { ...latest.current, ...changes }
    if (form.onChange) form.onChange(changes)
    else setOwn(latest.current)
  }

  const field = <Name extends Field>(name: Name): FormField<Values[Name]> => ({
    value: values[name],
    error: mark?.field === name ? mark.error : undefined,
    onChange: (value) => {
      editedWhileSending.current.add(name)
      const changes: Partial<Values> = {}
      changes[name] = value
      set(changes)
    },
  })

  const setUnedited = (changes: Partial<Values>) => {
    const unedited = { ...changes }
    for (const name of editedWhileSending.current) delete unedited[name]
    set(unedited)
  }

  const [send, isBusy] = useSubmit(async () => {
    clear()
    editedWhileSending.current.clear()
    const sent = latest.current
    // What the server has made of it, a title without its last blank, say, is how the form begins from then on.
    let saved = sent
    const verdict = await form.send(sent, (changes) => {
      saved = { ...saved, ...changes }
      setUnedited(changes)
    })
    if (!verdict) return
    if ('next' in verdict || ('ok' in verdict && verdict.ok)) setBefore(saved)
    if ('next' in verdict) return whenInFront(verdict.next)
    if ('ok' in verdict) return verdict.ok || hold()
    // A late answer says nothing about what stands in the field now.
    const isOvertaken = verdict.field && editedWhileSending.current.has(verdict.field)
    tell(isOvertaken ? { message: verdict.message } : verdict)
  })

  // A draft also changes past this form, as in a sheet with a form of its own. A rule that holds again is no problem.
  const brokenRule = useRef<string>(undefined)
  useEffect(() => {
    const told = brokenRule.current
    if (!told || form.rules(latest.current).some(([holds, message]) => !holds && message === told)) return
    brokenRule.current = undefined
    clear()
  })

  const isComplete = () => {
    const broken = form.rules(latest.current).find(([holds]) => !holds)
    const lead = broken && form.elsewhere?.[broken[2]]
    brokenRule.current = lead ? undefined : broken?.[1]
    if (lead) lead()
    else if (broken) tell({ message: broken[1], field: broken[2], duration: broken[3] })
    return !broken
  }
  const submit = () => void (isComplete() && send())

  const checkFirst = useEffectEvent(() => void (form.checksFirst && isComplete()))
  useEffect(() => checkFirst(), [])

  return {
    values,
    field,
    set,
    submit,
    isBusy,
    tell,
    /** Of values that the form keeps itself: whether they differ from the initial ones, or those that were saved. */
    hasChanged: !isSame(own, before),
  }
}

/** The one problem that a form shows at a time: its toast and the mark on its field. */
function useProblem<Field extends string>(toastOptions: Steps<never>['toastOptions']) {
  // A form in an overlay above the screens has none.
  const screen = use(NavigationContext)
  const [mark, setMark] = useState<{ field?: Field; error: FieldError }>()
  const dismissToast = useRef<() => void>(undefined)

  useEffect(() => {
    const dismiss = () => dismissToast.current?.()
    const stopListening = screen?.addListener('blur', () => {
      dismiss()
      setMark(undefined)
    })
    return () => {
      stopListening?.()
      dismiss()
    }
  }, [screen])

  /** Takes the toast that is shown now as this form's. */
  const hold = () => void (dismissToast.current = holdToast())

  const tell = ({ message, field, duration = toastOptions?.duration }: Problem<Field>) => {
    // On a low screen, it would lie over the button that is pressed next.
    const position = Dimensions.get('window').height < 600 ? 'top' : 'bottom'
    toast(message, { position, ...toastOptions, duration })
    hold()
    // A field under another screen must not open the keyboard.
    setMark({ field, error: screen?.isFocused() === false ? message : { message } })
  }

  const clear = () => {
    dismissToast.current?.()
    setMark(undefined)
  }

  return { mark, tell, hold, clear }
}
