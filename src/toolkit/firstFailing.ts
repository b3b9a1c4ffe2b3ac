/** What must hold, and what people are told when it doesn't. */
export type Rule = [holds: boolean, message: string]

/** The message of the first rule that doesn't hold; `undefined` when all do. */
export const firstFailing = (rules: readonly Rule[]) => rules.find(([holds]) => !holds)?.[1]
