/** Why a request can't list so many items, if so. Without a limit it can list any number. */
export const itemLimitProblem = (count: number, limit: string | undefined) =>
  limit && count > Number(limit) ? `Maximum ${limit} items are allowed.` : undefined

export const noItems = 'Please add items to continue.'
