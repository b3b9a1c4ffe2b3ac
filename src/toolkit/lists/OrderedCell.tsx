/** Phones read the cells of a list in the order in which they are shown, so the list keeps its own cell. */
export const OrderedCell = undefined
