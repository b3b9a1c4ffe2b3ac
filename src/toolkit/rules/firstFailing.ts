/** A condition, and the message for when it is false. */
export type Rule = [holds: boolean, message: string, field?: string, duration?: number]

/**
 * A rule of a form, which also names the field to correct, and for a long message how many milliseconds its toast stays.
 * The server checks a request by the same table.
 */
export type FieldRule<Field extends string> = [holds: boolean, message: string, field: Field, duration?: number]

/** The message of the first rule that fails; `undefined` when all hold. */
export const firstFailing = (rules: readonly Rule[]) => rules.find(([holds]) => !holds)?.[1]
