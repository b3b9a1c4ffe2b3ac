import { detailRecords } from '@/core/detailRecords'
import { settingsApi } from '@/core/endpoints'
import { post } from '@/core/post'
import type { AppThunk } from '@/core/state'
import type { Opener } from '@/navigation/routes'
import type { HelpPageRecord } from './types'

export const helpPages = detailRecords('help_page_id', post<HelpPageRecord>(settingsApi.HELP_DETAIL))

/** Opens a help page, one of `HELP_PAGE_IDS`, once it is there. Tells whether it did. */
export const openHelpPage =
  (help_page_id: string, navigation: Opener): AppThunk<boolean> =>
  async (dispatch) => {
    const page = await dispatch(helpPages.load(help_page_id))
    if (page) navigation.navigate('HelpWebView', { help_page_id })
    return page !== null
  }
