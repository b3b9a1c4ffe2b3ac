import type { Page } from '@playwright/test'

type Request = Pick<PerformanceResourceTiming, 'name' | 'initiatorType' | 'startTime' | 'responseEnd'>

/**
 * The longest row of the page's requests between two of its moments, in which each began after the one before had ended.
 * No number if there was none: then nothing was measured.
 */
export async function requestsInARow(page: Page, from: number, until: number, counts: (request: Request) => boolean) {
  const all = await page.evaluate((): Request[] => performance.getEntriesByType('resource').map((one) => one.toJSON()))
  const requests = all.filter((request) => counts(request) && request.responseEnd <= until)
  const rowFrom = (time: number): number =>
    Math.max(
      0,
      ...requests.filter(({ startTime }) => startTime >= time).map(({ responseEnd }) => 1 + rowFrom(responseEnd)),
    )
  return rowFrom(from) || NaN
}
