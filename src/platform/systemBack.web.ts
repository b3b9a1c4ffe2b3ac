import type { BackTarget } from './systemBack'

/*
 * The browser's history holds nothing of the app: no screens and no parameters, so Forward and a reload have nothing stale to
 * bring back. It only catches the Back button. Above the entry that the visitor came by (step 0) lie a few spare ones. Back
 * steps down, and the app answers.
 *
 * Each touch adds one of those, and the first touch two, so that a quick second Back doesn't leave the site. Browsers skip
 * what a page adds before it was touched, and Firefox all but the first that a single touch adds. When they run out, the app
 * goes up to step 2. It does so rarely, since the browser drops a Back that comes meanwhile.
 */

const topStep = 5
const touches = ['click', 'keydown'] as const

const stepOf = (state: unknown) => (state as { step?: number } | null)?.step

/** Where the app last saw the history. At first, that is what `index.html` has noted: Back may come while the app loads. */
let step = stepOf(Reflect.get(window, 'historyAtLoad')) ?? 0

let isTouched = false

function connect({ pressBack, canGoBack, address }: BackTarget) {
  /** Where the app itself is going. The history must be left alone until it has arrived. */
  let journey: { to: number; thenLeave: boolean } | null = null
  let isStopped = false

  function settle() {
    if (journey || isStopped) return
    const isShown = stepOf(history.state) === step && location.pathname + location.search === address()
    if (!isShown) history.replaceState({ step }, '', address())
    if (step === 0) addStep()
  }

  function hearTouch({ altKey, metaKey }: MouseEvent | KeyboardEvent) {
    // With an arrow, these keys are Back themselves.
    if (altKey || metaKey) return
    isTouched = true
    addStep()
  }

  function addStep() {
    if (journey || !isTouched || !canGoBack() || step === topStep) return
    do history.pushState({ step: ++step }, '')
    while (step < 2)
  }

  function travel(to: number, thenLeave = false) {
    journey = { to, thenLeave }
    if (to === step) arrive()
    else history.go(to - step)
  }

  function arrive() {
    const leaves = journey?.to === step && journey.thenLeave
    journey = null
    settle()
    if (leaves) history.back()
  }

  function onMove({ state }: { state: unknown }) {
    const from = step
    const to = stepOf(state)
    step = to ?? 0
    // Forward, and an entry that someone else has made, mean nothing to the app.
    const isBack = to !== undefined && to < from && to !== journey?.to
    if (!isBack) return arrive()

    journey = { to: topStep, thenLeave: false }
    if (!pressBack()) return travel(0, true)
    // React draws the answer first. With nothing left to go back from, the next Back is the browser's own.
    queueMicrotask(() => travel(canGoBack() ? Math.max(step, Math.min(from, 2)) : 0))
  }

  window.addEventListener('popstate', onMove)
  for (const touch of touches) window.addEventListener(touch, hearTouch, true)
  // Catches up with a move that nobody has heard, once the caller has made its claims.
  queueMicrotask(() => onMove(history))
  return {
    update: () => queueMicrotask(settle),
    stop() {
      isStopped = true
      // What is pressed on a crashed app is not held against the next.
      step = 0
      window.removeEventListener('popstate', onMove)
      for (const touch of touches) window.removeEventListener(touch, hearTouch, true)
    },
  }
}

export const systemBack = { startPath: location.pathname, connect }
