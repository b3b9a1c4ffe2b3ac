import { PremiumTabApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { givenText, isOn } from '@/toolkit/rules/presence'
import type { CustomTab, CustomTabRecord } from './types'

export const readTab = ({ id, tab_name, status }: CustomTabRecord): CustomTab => ({
  id,
  name: givenText(tab_name),
  isActive: isOn(status),
})

/** The user's premium tab, switched on or not. Without a tab or a membership it is refused. */
export const getCustomTabData = post(PremiumTabApi.GET_CUSTOME_TAB, { mayBeNone: true, read: readTab })
