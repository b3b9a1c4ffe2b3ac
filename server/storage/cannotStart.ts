/** Why the back-end doesn't start, and what to do about it. The message is all that a person needs to read. */
export class CannotStart extends Error {}

/** With what it was caused by, a line for each. */
const wordsOf = (error: unknown): string => (error instanceof Error ? `${error.message}\n${wordsOf(error.cause)}` : '')

/** By what the system and SQLite say of a disk. */
const troubles: [RegExp, string][] = [
  [/ENOSPC|disk is full|disk I\/O/, 'There is no room left on the disk for'],
  [/^E(ROFS|ACCES|PERM)|mkdir|readonly|unable to open/m, 'Nothing can be written to'],
]

/** The beginning of a sentence that ends with the folder, if the disk is to blame. */
export const diskTrouble = (error: unknown) => troubles.find(([words]) => words.test(wordsOf(error)))?.[1]

/** The same failure in plain words, if the disk is to blame. */
export function explained(error: unknown, folder: string) {
  const trouble = error instanceof CannotStart ? undefined : diskTrouble(error)
  if (!trouble) return error
  return new CannotStart(
    `${trouble} the folder ${folder}.\nMend that, or choose another folder: npm start -- --data FOLDER`,
  )
}
