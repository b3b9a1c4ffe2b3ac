/** A condition, and the message for when it is false. */
export type Rule = [holds: boolean, message: string]

/** The message of the first rule that fails; `undefined` when all hold. */
export const firstFailing = (rules: readonly Rule[]) => rules.find(([holds]) => !holds)?.[1]
