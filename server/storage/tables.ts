/** The tables of one feature or service, as the steps that make and change them. */
export interface Tables {
  /** Databases remember their steps under this name, so it never changes. */
  name: string
  /** Whose tables these steps read or change: all of their steps come first. A mere `REFERENCES` needs no order. */
  after?: Tables[]
  /**
   * SQL, numbered from 1. A published step, one on `main`, stays as it is, and a change is the next step. Until then it
   * is edited: a database that has run the earlier wording is of no use any more, and `npm run dev` puts it aside.
   */
  steps: Record<number, string>
}
