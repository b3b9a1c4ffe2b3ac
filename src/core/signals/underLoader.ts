import { MyLoaderClass } from './overlays'

/** Shows the full-screen loading indicator until the work has finished or failed. */
export async function underLoader<Result>(work: Promise<Result>): Promise<Result> {
  MyLoaderClass.load(true)
  try {
    return await work
  } finally {
    MyLoaderClass.load(false)
  }
}
