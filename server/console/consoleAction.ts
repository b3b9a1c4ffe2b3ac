import type { Backend } from '../backend'
import type { Choice } from './pushKinds'

/** A button that plays somebody who has no app: a carrier, a drop-off vendor, the one who approves listings. */
export interface ConsoleAction {
  /** Who acts: "Drop-off vendor". */
  person: string
  /** What they do: "Receive the parcel". */
  label: string
  /** The records to which it can be done now. */
  choices(backend: Backend): Choice[]
  run(backend: Backend, id: string): void | Promise<void>
}
