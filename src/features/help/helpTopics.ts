import type { HelpTopicRecord } from './types'

const hidden = '2'

/** The help pages that are listed, sorted by name. */
export const helpTopics = (pages: readonly HelpTopicRecord[]) =>
  pages
    .filter(({ status }) => status !== hidden)
    .map((page) => ({ ...page, sortedBy: page.page_name.toUpperCase() }))
    .sort((one, other) => Number(one.sortedBy > other.sortedBy) - Number(one.sortedBy < other.sortedBy))

export const inTitleCase = (text: string) => text.replace(/(?<!\S)\S/g, (letter) => letter.toUpperCase())
