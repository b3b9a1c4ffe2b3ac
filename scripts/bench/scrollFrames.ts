import type { Phone } from './Phone'

interface Frame {
  time: number
  isBlank: boolean
}

declare global {
  interface Window {
    drawnFrames: Frame[]
    seeksBlanks: boolean
  }
}

/** Runs in the page: notes each frame and, while it `seeksBlanks`, checks three heights of it for missing rows. */
function watchFrames(across: number[]) {
  window.drawnFrames = []
  // Where a row is missing, the topmost element is the list, which contains many buttons.
  const isList = (x: number, y: number) =>
    (document.elementFromPoint(x, y)?.querySelectorAll('[role=button]').length ?? 0) > 8
  // The gap between two rows is no blank.
  const isEmpty = (x: number, y: number) => isList(x, y) && isList(x, y + 16)
  const points = [200, 450, 700].flatMap((y) => across.map((x) => [x, y] as const))
  const check = (time: number) => {
    window.drawnFrames.push({ time, isBlank: window.seeksBlanks && points.some(([x, y]) => isEmpty(x, y)) })
    requestAnimationFrame(check)
  }
  requestAnimationFrame(check)
}

interface Way {
  /** How far each of the gestures goes, in points. */
  distance: number
  gestures: number
  /** Takes a tenth of each frame, so that other frames are to be timed. */
  seeksBlanks: boolean
}

/** Watches the frames of the list in front. `across` tells where its columns are. */
export async function scrolling(phone: Phone, across: number[]) {
  const { page, devtools } = phone
  await page.evaluate(watchFrames, across)
  /**
   * Scrolls on quickly, and gives the frames that were drawn meanwhile. This is done at full speed: on some machines, a
   * page that is slowed down can't even keep up with a list of empty cells, and on others it can with everything.
   */
  return async ({ distance, gestures, seeksBlanks }: Way) => {
    await page.evaluate((seeks) => void Object.assign(window, { seeksBlanks: seeks, drawnFrames: [] }), seeksBlanks)
    await phone.atFullSpeed(async () => {
      for (let gesture = 0; gesture < gestures; gesture++) {
        await devtools.send('Input.synthesizeScrollGesture', { x: 200, y: 600, yDistance: -distance, speed: 4000 })
      }
    })
    return page.evaluate(() => window.drawnFrames)
  }
}

export const shareOfBlanks = (frames: Frame[]) => (100 * frames.filter(({ isBlank }) => isBlank).length) / frames.length
