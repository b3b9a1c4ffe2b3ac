import type { AdRecord, SuggestionRecord } from '@/toolkit/rules/mixRows'
import { uploadAddress } from '../../http/files'
import { appLink } from '../../http/shareLink'
import type { Database } from '../../storage/database'

interface Row {
  positions: string
  content: string
}

const withPicture = <Item extends { image?: string }>(item: Item): Item =>
  item.image ? { ...item, image: uploadAddress(item.image) } : item

/** Some lead to the shop's page in the app, and others elsewhere. */
const fullLink = (link = '') => (link.startsWith('/') ? appLink(link) : link)

/**
 * What stands among the rows of one page: the pages of a list take turns, so that no ad follows people down. A page that
 * ends before a place gets nothing for it, since the app would put that ahead of the few rows that people asked for.
 */
export function placementsFor(db: Database, list: string, page: number, rowCount: number) {
  const onPage = <Content>(kind: 'ads' | 'suggestion') => {
    const rows = db.all<Row>('SELECT positions, content FROM placement WHERE list = ? AND kind = ?', list, kind)
    const row = rows[(page - 1) % rows.length]
    if (!row) return []
    const mobile_index_no = (JSON.parse(row.positions) as number[]).filter((position) => position <= rowCount)
    return mobile_index_no.length ? [{ mobile_index_no, content: JSON.parse(row.content) as Content }] : []
  }
  return {
    advData: onPage<AdRecord[]>('ads').map(({ content, ...entry }) => ({
      ...entry,
      ad: content.map((ad) => ({ ...withPicture(ad), buttonLink: fullLink(ad.buttonLink) })),
    })),
    suggestionData: onPage<SuggestionRecord>('suggestion').map(({ content, ...entry }) => ({
      ...withPicture(content),
      link: fullLink(content.link),
      ...entry,
    })),
  }
}
