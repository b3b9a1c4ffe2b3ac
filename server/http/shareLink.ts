import type { IncomingMessage } from 'node:http'
import { contentKinds, type ContentKind } from '@/features/content/kinds'

const webSite = process.env.EXPO_PUBLIC_WEB_SITE

/** Where the one who is being answered has the app from. Handlers are synchronous, so there is one at a time. */
let appOrigin = ''
/** What they call this server. While developing, the app comes from another port. */
let ownOrigin = ''

/** Runs a handler, whose links then work for the sender: a phone calls this machine by another name than a browser. */
export function withLinksFor<Result>({ headers }: IncomingMessage, handle: () => Result): Result {
  ownOrigin = `http://${headers.host}`
  appOrigin = headers.origin?.startsWith('http') ? headers.origin : ownOrigin
  try {
    return handle()
  } finally {
    appOrigin = ownOrigin = ''
  }
}

/** Where a link opens an item, as `parseAppLink` reads it. */
export const sharePath = (kind: ContentKind, id: string) => `/${contentKinds[kind].sharePath}/${encodeURIComponent(id)}`

/** The full address of a path of the app, for an answer. Records keep the path. */
export const appLink = (path: string) => (webSite ? `https://${webSite}` : appOrigin) + path

/** The link that opens an item. It belongs into answers, and is never stored. */
export const shareLink = (kind: ContentKind, id: string) => appLink(sharePath(kind, id))

/** The full address of one of this server's own pages, for an answer. Records keep the path. */
export const pageLink = (path: string) => path && ownOrigin + path
