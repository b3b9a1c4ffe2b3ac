/** The tables of one feature or service, as the steps that make and change them. */
export interface Tables {
  /** Databases remember their steps under this name, so it never changes. */
  name: string
  /** Whose tables these steps read or change. A mere `REFERENCES` needs no order. */
  after?: Tables[]
  /** SQL, numbered from 1. A published step stays as it is: a change is the next step. */
  steps: Record<number, string>
}
