import { settingsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { HelpPageRecord } from './types'

export const getHelpPageDetail = post<HelpPageRecord>(settingsApi.HELP_DETAIL)
