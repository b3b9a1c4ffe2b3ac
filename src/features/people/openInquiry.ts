import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import type { Inquiry } from './types'

/** What every "Contact us" does: it opens the inquiry form. A guest gets there through the login. */
export const openInquiry =
  (inquiry: Inquiry, navigation: Opener): AppThunk =>
  async (_, getState) => {
    if (getState().user.userData) navigation.navigate('ContactUsForm', inquiry)
    else navigation.navigate('loginScreen', { goto: 'ContactUsForm', gotoParams: inquiry })
  }
