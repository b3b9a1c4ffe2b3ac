import { settingsApi } from '@/core/api/endpoints'
import type { HelpPageRecord, HelpTopicRecord } from '@/features/help/types'
import { anyone, endpoints, refuse } from '../../api/endpoints'
import { helpTexts } from './helpTexts'

export const helpEndpoints = endpoints({
  [settingsApi.HELP]: anyone((): HelpTopicRecord[] =>
    Object.entries(helpTexts).map(([help_page_id, [page_name]]) => ({ help_page_id, page_name, status: '1' })),
  ),

  [settingsApi.HELP_DETAIL]: anyone(({ fields }): HelpPageRecord => {
    const { help_page_id = '' } = fields
    const page = Object.hasOwn(helpTexts, help_page_id) ? helpTexts[help_page_id] : undefined
    if (!page) throw refuse('This page doesn’t exist.')
    const [page_name, ...paragraphs] = page
    return { help_page_id, page_name, content: paragraphs.map((text) => `<p>${text}</p>`).join('') }
  }),
})
