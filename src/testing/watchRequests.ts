import { onTestFinished, vi } from 'vitest'
import { client } from '@/core/api/client'
import { keepsOnlyNamed, leanAnswer } from './leanAnswer'

interface SentRequest {
  /** As in the endpoint table. */
  path: string
  /** The API version, as "v3_0". */
  version: string
  method: string
  fields: Record<string, string | File>
}

/** Gets the real answer from `pass`, if it wants one. A rejection is a lost connection. */
type Interceptor = (pass: () => Promise<Response>) => Response | Promise<Response>

/** Records the requests to the marketplace server until the test ends, and lets it meddle with single ones. */
export function watchRequests() {
  const requests: SentRequest[] = []
  const waiting: { path: string; interceptor: Interceptor }[] = []
  const realFetch = fetch
  let isLean = false

  const spy = vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    // The server's files have no other address than in the browser, where it is that of the page.
    const url = new URL(String(address), client.address || undefined)
    const [, version, path] = /\/api\/(\w+)(\/.*)/.exec(url.pathname) ?? []
    const pass = async () => {
      const form = init?.body as FormData
      if (path && isLean && keepsOnlyNamed.has(path) && !form.has('old_image')) form.append('old_image', '[]')
      const response = await realFetch(url, init)
      return path && isLean ? Response.json(leanAnswer(path, await response.json())) : response
    }
    if (!version || !path) return pass()
    const sent = (init?.body ?? url.searchParams) as unknown as Iterable<[string, string | File]>
    requests.push({ path, version, method: init?.method ?? 'GET', fields: Object.fromEntries(sent) })
    const index = waiting.findIndex((one) => one.path === path)
    return index < 0 ? pass() : waiting.splice(index, 1)[0]!.interceptor(pass)
  })
  onTestFinished(() => spy.mockRestore())

  /** Takes over the next request to a path. */
  const intercept = (path: string, interceptor: Interceptor) => void waiting.push({ path, interceptor })

  return {
    requests,
    intercept,
    /** From now on, the server gives no more than an existing one promises. */
    beLean() {
      isLean = true
      client.remembersAttempts = () => false
    },
    /** Answers the next request to a path in the server's place. */
    answerNext: (path: string, body: unknown, status = 200) => intercept(path, () => Response.json(body, { status })),
    /** The server handles the next request to a path, but its answer gets lost. */
    loseNext: (path: string) => intercept(path, (pass) => pass().then(() => Promise.reject(new Error('Lost.')))),
    /** The server handles the next request to a path. Its answer is `ready` then, but waits for `release`. */
    holdNext(path: string) {
      let release = () => {}
      const released = new Promise<void>((resolve) => (release = resolve))
      const ready = new Promise<void>((resolve) =>
        intercept(path, async (pass) => {
          const response = await pass()
          resolve()
          await released
          return response
        }),
      )
      return { ready, release }
    },
  }
}
