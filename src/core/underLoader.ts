import { MyLoaderClass } from './overlays'

/** Shows the full-screen busy sign until the work has ended, however it ends. */
export async function underLoader<Result>(work: Promise<Result>): Promise<Result> {
  MyLoaderClass.load(true)
  try {
    return await work
  } finally {
    MyLoaderClass.load(false)
  }
}
