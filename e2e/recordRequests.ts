import type { Page } from '@playwright/test'
import { onlyInChromium } from './firefox'

/** A part of a form: its name, the rest of its head, an empty line and its value. */
const formPart = /name="([^"]+)".*(?:\r\n.+)*\r\n\r\n([^]*?)\r\n--/g

/** The fields of all requests from now on whose address matches. */
export function recordRequests(page: Page, address: RegExp) {
  onlyInChromium('the fields of requests')
  const requests: Record<string, string>[] = []
  page.on('request', (request) => {
    if (!address.test(request.url())) return
    const fields = (request.postData() ?? '').matchAll(formPart)
    requests.push(Object.fromEntries([...fields].map(([, name, value]) => [name, value])))
  })
  return requests
}
