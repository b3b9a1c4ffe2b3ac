import type { Page } from '@playwright/test'

/** The fields of all requests from now on whose address matches. */
export function recordRequests(page: Page, address: RegExp) {
  const requests: Record<string, string>[] = []
  page.on('request', (request) => {
    if (!address.test(request.url())) return
    const fields = (request.postData() ?? '').matchAll(/name="(\w+)"\s+(.*?)\r?\n/g)
    requests.push(Object.fromEntries([...fields].map(([, name, value]) => [name, value])))
  })
  return requests
}
