import type { Page } from '@playwright/test'

type Point = [x: number, y: number]

const steps = 10

/** Moves a finger over the screen. The browser takes it for a real one: it scrolls, and sends all its events. */
export async function swipe(page: Page, [x, y]: Point, [toX, toY]: Point) {
  const browser = await page.context().newCDPSession(page)
  await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] })
  for (let step = 1; step <= steps; step++) {
    const point = { x: x + ((toX - x) * step) / steps, y: y + ((toY - y) * step) / steps }
    await browser.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [point] })
  }
  await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await browser.detach()
}

/** Waits until nothing scrolls any more: a press meanwhile would stop it half-way, and do nothing else. */
export const scrollingEnds = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        let end: ReturnType<typeof setTimeout> | undefined
        const wait = () => {
          clearTimeout(end)
          end = setTimeout(resolve, 200)
        }
        addEventListener('scroll', wait, true)
        wait()
      }),
  )

/** Scrolls what lies in the lower half of the screen, down or, with a negative distance, up. */
export async function scroll(page: Page, distance: number) {
  await page.mouse.move(200, 600)
  await page.mouse.wheel(0, distance)
  await scrollingEnds(page)
}

/** Moves the mouse with its button held. */
export async function drag(page: Page, from: Point, to: Point) {
  await page.mouse.move(...from)
  await page.mouse.down()
  await page.mouse.move(...to, { steps })
  await page.mouse.up()
}
