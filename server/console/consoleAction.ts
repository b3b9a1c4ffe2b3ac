import type { Resources } from '../resources'

/** A step for which a record waits, and which leads it to a good end. */
export interface NextStep {
  /** "Warm wool gloves, for Nina" */
  title: string
  /** The words of a button: "Priya ships it". */
  step: string
  /** A server time: when the record was made. It stays in its place on the page from step to step. */
  at: string
}

/** An entry of a list on the console page. */
export interface Choice {
  id: string
  label: string
  /** Left out where the button ends something, or only tries out what can happen. */
  waits?: NextStep
  /** Whether somebody who can log in does it in the app. There is no button then, and only what `waits` is shown. */
  inApp?: boolean
}

/** A button that plays somebody who has no app: a carrier, a drop-off vendor, the one who approves listings. */
export interface ConsoleAction {
  /** Who acts: "Drop-off vendor". */
  person: string
  /** What they do: "Receive the parcel". */
  label: string
  /** The records to which it can be done now. */
  choices(resources: Resources): Choice[]
  /** One transaction, like a handler. */
  run(resources: Resources, id: string): undefined
}
