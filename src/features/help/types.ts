import type { settingsApi } from '@/core/api/endpoints'

/** An entry in the list of help pages. */
export interface HelpTopicRecord {
  help_page_id: string
  page_name: string
  /** "1" if the page is published, "2" if it is hidden from the list. */
  status: string
}

export interface HelpPageRecord {
  help_page_id: string
  page_name: string
  /** HTML. */
  content?: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [settingsApi.HELP]: { answer: HelpTopicRecord[] }
    [settingsApi.HELP_DETAIL]: { fields: { help_page_id: string }; answer: HelpPageRecord }
  }
}
