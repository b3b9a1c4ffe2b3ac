import { ListenerNames } from './channels'
import { emit } from './eventBus'

const { OPEN_LOADER, CLOSE_LOADER } = ListenerNames.LOADER

let pending = 0

/** Hides the full-screen loading indicator, unless some work is still under it. */
export function releaseLoader() {
  if (pending <= 0) emit(CLOSE_LOADER)
}

/** Shows the full-screen loading indicator until this work, and any other under it, has finished or failed. */
export async function underLoader<Result>(work: Promise<Result>): Promise<Result> {
  pending++
  emit(OPEN_LOADER)
  try {
    return await work
  } finally {
    pending--
    releaseLoader()
  }
}

/** Takes the indicator away while somebody is asked in the middle of such work, and may look at other screens first. */
export async function withoutLoader<Result>(question: () => Promise<Result>): Promise<Result> {
  const held = pending
  pending = 0
  releaseLoader()
  const answer = await question()
  pending += held
  if (pending > 0) emit(OPEN_LOADER)
  return answer
}
