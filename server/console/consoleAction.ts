import type { Resources } from '../resources'

/** An entry of a list on the console page. */
export interface Choice {
  id: string
  label: string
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
