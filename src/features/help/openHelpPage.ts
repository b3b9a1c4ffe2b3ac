import { detailRecords } from '@/core/store/detailRecords'
import { recordKind } from '@/core/store/recordKind'
import type { AppDispatch, AppState } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { getHelpPageDetail } from './requests'
import type { HelpPageRecord } from './types'

const helpPages = recordKind<HelpPageRecord>('helpPage', { idOf: (page) => page.help_page_id })

export const helpPageDetails = detailRecords(helpPages, (help_page_id) => getHelpPageDetail({ help_page_id }))

/** Opens a help page, one of `HELP_PAGE_IDS`. It has its title from the list of pages while it loads. */
export const openHelpPage =
  (help_page_id: string, navigation: Opener) => (dispatch: AppDispatch, getState: () => AppState) => {
    const topic = getState().help.helpList.find((listed) => listed.help_page_id === help_page_id)
    if (topic) dispatch(helpPageDetails.headStart(topic))
    navigation.navigate('HelpWebView', { help_page_id })
  }
