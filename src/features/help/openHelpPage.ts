import { detailRecords } from '@/core/store/detailRecords'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { getHelpPageDetail } from './requests'

export const helpPages = detailRecords('help_page_id', getHelpPageDetail)

/** Loads a help page, one of `HELP_PAGE_IDS`, and opens it. Resolves with whether it was found. */
export const openHelpPage =
  (help_page_id: string, navigation: Opener): AppThunk<boolean> =>
  async (dispatch) => {
    const page = await dispatch(helpPages.load(help_page_id))
    if (page) navigation.navigate('HelpWebView', { help_page_id })
    return page !== null
  }
