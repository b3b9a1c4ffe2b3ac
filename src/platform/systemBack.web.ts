import type { BackTarget } from './systemBack'

/*
 * The browser's history holds nothing of the app: no screens and no parameters, so Forward and a reload have nothing stale to
 * bring back. It only catches the Back button. Above the entry that the visitor came by (step 0) lie some spare ones. Back
 * steps down, the app answers, and the next tap adds what was used up.
 *
 * Not before that tap: the Back button skips all entries of a page that adds one without it. When the spare ones run out
 * sooner, the app goes forward to step 2: further up may lie other sites by now. It does so rarely, since the browser drops
 * a Back that comes meanwhile.
 */

const topStep = 10

/** In a wide window the app stands in a frame. The address bar, and the history that survives a reload, are the page's. */
const page = window.parent
const { history, location } = page

const stepOf = (state: unknown) => (state as { step?: number } | null)?.step

/** Where the app last saw the history. At first, that is what `index.html` has noted: Back may come while the app loads. */
let step = stepOf(Reflect.get(window, 'historyAtLoad')) ?? 0

function connect({ pressBack, canGoBack, address }: BackTarget) {
  /** Where the app itself is going. The history must be left alone until it has arrived. */
  let journey: { to: number; thenLeave: boolean } | null = null
  let isStopped = false

  function settle() {
    if (journey || isStopped) return
    const isShown = stepOf(history.state) === step && location.pathname + location.search === address()
    if (!isShown) history.replaceState({ step }, '', address())
    if (step === 0) addSteps()
  }

  function addSteps() {
    while (!journey && canGoBack() && step < topStep) history.pushState({ step: ++step }, '')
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
    queueMicrotask(() => travel(canGoBack() ? Math.max(step, 2) : 0))
  }

  page.addEventListener('popstate', onMove)
  window.addEventListener('click', addSteps, true)
  // Catches up with a move that nobody has heard, once the caller has made its claims.
  queueMicrotask(() => onMove(history))
  return {
    update: () => queueMicrotask(settle),
    stop() {
      isStopped = true
      // What is pressed on a crashed app is not held against the next.
      step = 0
      page.removeEventListener('popstate', onMove)
      window.removeEventListener('click', addSteps, true)
    },
  }
}

export const systemBack = { startPath: location.pathname, connect }
