import { services } from '@/core/config'
import { lastPart } from '@/toolkit/rules/links'
import { allKinds, contentKinds, type ContentKind } from './kinds'

const address = /^(?:https?|appvicinora):\/\/(?:www\.)?([^/?#]+)(.*)$/i

/** The web site, the marketplace server, and in a browser the place that the app came from. */
const ownHosts = () => [services.webSite, address.exec(services.vicinora_main_url)?.[1], globalThis.location?.host]

/** Undefined if the text is malformed. */
function decode(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return undefined
  }
}

/** The item that a link, or the path of one, leads to. Null for a foreign link, and for one that names no item. */
export function parseAppLink(text: string): { kind: ContentKind; id: string } | null {
  const [, host, path = text] = address.exec(text.trim()) ?? []
  if (host && !ownHosts().includes(host.toLowerCase())) return null
  const [, start, end = ''] = /^\/*(?:app\/)?([^?#]+?)\/([^/?#]+)\/*(?:[?#]|$)/.exec(path) ?? []
  const kind = allKinds.find((one) => start === contentKinds[one].route || start === contentKinds[one].sharePath)
  const id = lastPart(decode(end) ?? '')
  return kind && id ? { kind, id } : null
}
