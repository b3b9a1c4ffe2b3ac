import { settingsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const getHelpPageDetail = post(settingsApi.HELP_DETAIL)
