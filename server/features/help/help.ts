import { settingsApi } from '@/core/api/endpoints'
import { refuse } from '../../api/answers'
import { anyone } from '../../api/endpoints'
import { id } from '../../api/fields'
import { helpTexts } from './helpTexts'

export const helpEndpoints = [
  anyone(settingsApi.HELP, {}, () =>
    Object.entries(helpTexts).map(([help_page_id, [page_name]]) => ({ help_page_id, page_name, status: '1' })),
  ),

  anyone(settingsApi.HELP_DETAIL, { help_page_id: id }, ({ fields }) => {
    const { help_page_id } = fields
    const page = Object.hasOwn(helpTexts, help_page_id) ? helpTexts[help_page_id] : undefined
    if (!page) throw refuse('This page doesn’t exist.')
    const [page_name, ...paragraphs] = page
    return { help_page_id, page_name, content: paragraphs.map((text) => `<p>${text}</p>`).join('') }
  }),
]
