/**
 * Back is one thing: the header's arrow, Android's key, the swipe on iOS and the browser's button all end in `pressBack`.
 * Whatever could answer holds a claim for as long as that is so. Screens claim with `useBack`.
 */

/** From the bottom up: the stack closes the screen, unless the screen answers itself, unless an overlay lies above it. */
const layers = ['stack', 'screen', 'overlay'] as const
export type BackLayer = (typeof layers)[number]

const claims = new Set<{ layer: BackLayer; answer: () => void }>()
const watchers = new Set<() => void>()

/** Makes `answer` the answer to Back, until the function returned is called. Within a layer, the newest claim wins. */
export function claimBack(layer: BackLayer, answer: () => void) {
  const claim = { layer, answer }
  claims.add(claim)
  watchers.forEach((watcher) => watcher())
  return () => void claims.delete(claim)
}

/** Goes back as a person would. False if there is nothing to go back from, so that Back leaves the app. */
export function pressBack(): boolean {
  const top = layers.flatMap((layer) => [...claims].filter((claim) => claim.layer === layer)).at(-1)
  top?.answer()
  return top !== undefined
}

export const canGoBack = () => claims.size > 0

/** Whether a dialog, sheet or menu lies above the screen. */
export const hasOverlay = () => [...claims].some(({ layer }) => layer === 'overlay')

/** Calls `watcher` whenever there is something new to go back from. */
export function onBackClaimed(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}
