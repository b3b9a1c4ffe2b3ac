/**
 * What a lower floor needs of the floors above it. Whoever needs something declares a slot here, and the features that
 * know the answer fill it in their `feature.ts`. That file is part of the first load, so anything more than a selector is
 * given as a function that imports it.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Slots {}

let fillings: Partial<Slots>[] = []

/** Called once, with what each feature brings. */
export const fillSlots = (byFeature: Partial<Slots>[]) => void (fillings = byFeature)

/** What all features have put into one slot. */
export const slot = <Name extends keyof Slots>(name: Name) =>
  fillings.flatMap((filling) => (filling[name] === undefined ? [] : [filling[name] as Slots[Name]]))
