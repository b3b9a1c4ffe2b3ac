/** Node has no `XMLHttpRequest`. This is as much of one as the transport uses, over Node's `fetch`. */
class NodeXMLHttpRequest {
  status = 0
  responseText = ''
  upload = {}
  onload?: () => void
  onerror?: () => void
  private method = ''
  private address = ''
  private headers: Record<string, string> = {}
  private controller = new AbortController()

  open(method: string, address: string) {
    this.method = method
    this.address = address
  }

  setRequestHeader(name: string, value: string) {
    this.headers[name] = value
  }

  async send(body?: FormData | string) {
    const { method, headers, controller } = this
    try {
      const response = await fetch(this.address, { method, headers, body, signal: controller.signal })
      this.status = response.status
      this.responseText = await response.text()
    } catch {
      return this.onerror?.()
    }
    this.onload?.()
  }

  abort() {
    this.onload = this.onerror = undefined
    this.controller.abort()
  }
}

Object.assign(globalThis, { XMLHttpRequest: NodeXMLHttpRequest })
