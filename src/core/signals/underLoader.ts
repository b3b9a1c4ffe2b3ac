import { MyLoaderClass } from './overlays'

let pending = 0

/** Hides the full-screen loading indicator, unless some work is still under it. */
export function releaseLoader() {
  if (!pending) MyLoaderClass.load(false)
}

/** Shows the full-screen loading indicator until this work, and any other under it, has finished or failed. */
export async function underLoader<Result>(work: Promise<Result>): Promise<Result> {
  pending++
  MyLoaderClass.load(true)
  try {
    return await work
  } finally {
    pending--
    releaseLoader()
  }
}
