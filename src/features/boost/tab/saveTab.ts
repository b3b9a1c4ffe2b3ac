import { PremiumTabApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { getCustomTabData, readTab } from '../ownTab'
import type { CustomTab } from '../types'

const createCustomTab = post(PremiumTabApi.CREATE_CUSTOME_TAB, { repeats: true, read: readTab })
const activeInactiveTab = post(PremiumTabApi.ACTIVE_INACTIVE_CUSTOME_TAB, { repeats: true })

export type TabDraft = Pick<CustomTab, 'name' | 'isActive'>

export const draftOf = (tab: CustomTab | null): TabDraft => ({ name: tab?.name ?? '', isActive: !!tab?.isActive })

/**
 * Saves the title and then the status, which needs the id that a first tab only gets with its title. What wasn't `changed` stays as
 * it is by now, perhaps since another device has changed it.
 */
export async function saveTab(changed: Partial<TabDraft>) {
  const latest = await getCustomTabData()
  if (latest.failure) return latest
  const { name, isActive } = { ...draftOf(latest.data), ...changed }
  const named = await createCustomTab({ tab_name: name })
  if (!named.ok || !named.data) return named
  return { ...(await activeInactiveTab({ id: named.data.id, status: isActive ? '1' : '0' })), data: named.data }
}
