import { ListenerNames } from './channels'
import { emit } from './eventBus'

const { OPEN_LOADER, CLOSE_LOADER } = ListenerNames.LOADER

declare module './channels' {
  interface Payloads {
    /** Ends the waiting. Null while something is under way that must not be interrupted. */
    [ListenerNames.LOADER.OPEN_LOADER]: (() => void) | null
  }
}

let pending = 0

/** One for each piece of work that only reads. */
const readings = new Set<AbortController>()

const stopReading = () => readings.forEach((reading) => reading.abort())

function update() {
  if (pending <= 0) emit(CLOSE_LOADER)
  else emit(OPEN_LOADER, readings.size === pending ? stopReading : null)
}

/**
 * Covers the app with the loading indicator until this work, and any other under it, has finished or failed. Back waits too,
 * so this is for what writes, and for photos on their way into a form.
 */
export async function underLoader<Result>(work: Promise<Result>): Promise<Result> {
  pending++
  update()
  try {
    return await work
  } finally {
    pending--
    update()
  }
}

let begun: AbortSignal | undefined

/** For a request: ends it together with the reading that it belongs to, if one is just being begun. */
export const signalOfReading = () => begun

/**
 * The same for what only reads: Back ends the waiting, and the result is null. What `read` asks for at once ends with it, and so
 * tells nothing. Whatever opens, asks or fills in something comes after this, and not within `read`, which may go on unheard.
 */
export function readUnderLoader<Result>(read: () => Promise<Result>): Promise<Result | null> {
  const reading = new AbortController()
  begun = reading.signal
  const work = read()
  begun = undefined
  const stopped = new Promise<null>((resolve) => reading.signal.addEventListener('abort', () => resolve(null)))
  readings.add(reading)
  return underLoader(Promise.race([work, stopped]).finally(() => readings.delete(reading)))
}

/** Takes the indicator away while somebody is asked in the middle of such work, and may look at other screens first. */
export async function withoutLoader<Result>(question: () => Promise<Result>): Promise<Result> {
  const held = pending
  pending = 0
  update()
  const answer = await question()
  pending += held
  update()
  return answer
}
