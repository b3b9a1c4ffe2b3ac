import { Platform } from 'react-native'

export interface Transfer {
  method: 'GET' | 'POST'
  address: string
  /** A form, or JSON text. */
  body?: FormData | string
  /** In milliseconds. It starts again with each report to `onProgress`: a long video may take long, but not stall. */
  timeout: number
  signal?: AbortSignal
  /** How much of the body has been sent, from 0 to 100. */
  onProgress?: (percent: number) => void
}

/** The JSON of a successful answer, or why there is none. */
export type Reply = { json: unknown } | { failure: 'timeout' | 'network' | 'status' | 'cancelled' }

function replyOf({ status, responseText }: XMLHttpRequest): Reply {
  if (status < 200 || status >= 300) return { failure: 'status' }
  try {
    return { json: JSON.parse(responseText) }
  } catch {
    // Somebody else has answered, such as the welcome page of a public network.
    return { failure: 'network' }
  }
}

/**
 * One HTTP exchange, the same on all platforms. It never rejects. It isn't made with `fetch`, which reports no progress
 * and, on phones, can't send a file by its address.
 */
export const transfer = ({ method, address, body, timeout, signal, onProgress }: Transfer) =>
  new Promise<Reply>((resolve) => {
    if (signal?.aborted) return resolve({ failure: 'cancelled' })
    const request = new XMLHttpRequest()
    let timer: ReturnType<typeof setTimeout> | undefined
    let hasBegun = false

    const finish = (reply: Reply) => {
      clearTimeout(timer)
      signal?.removeEventListener('abort', cancel)
      resolve(reply)
    }
    const giveUp = (failure: 'timeout' | 'cancelled') => {
      finish({ failure })
      // An iPhone first reads the files of a form, and until then it has nothing that it could abort.
      if (Platform.OS === 'ios' && onProgress && !hasBegun) request.upload.onprogress = () => request.abort()
      else request.abort()
    }
    const cancel = () => giveUp('cancelled')
    // Not `request.timeout`, which Android reports as a lost connection.
    const startTimer = () => {
      clearTimeout(timer)
      timer = setTimeout(() => giveUp('timeout'), timeout)
    }

    request.onload = () => finish(replyOf(request))
    // The browser's Stop button aborts a request too.
    request.onerror = request.onabort = () => finish({ failure: 'network' })
    // The phone's own patience may end before ours.
    request.ontimeout = () => finish({ failure: 'timeout' })
    // Only on demand: with this listener, a browser asks another origin for permission before each request.
    if (onProgress) {
      request.upload.onprogress = ({ loaded, total }) => {
        hasBegun = true
        startTimer()
        if (total > 0) onProgress(Math.round((loaded * 100) / total))
      }
    }
    signal?.addEventListener('abort', cancel)
    startTimer()

    try {
      request.open(method, address)
      // For a form, the platform sets the type, which has to contain the boundary.
      if (typeof body === 'string') request.setRequestHeader('Content-Type', 'application/json')
      request.send(body)
    } catch {
      // The address is malformed.
      finish({ failure: 'network' })
    }
  })
