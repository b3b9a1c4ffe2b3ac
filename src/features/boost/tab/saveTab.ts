import { PremiumTabApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { readTab } from '../ownTab'
import type { CustomTab } from '../types'

const createCustomTab = post(PremiumTabApi.CREATE_CUSTOME_TAB, { repeats: true, read: readTab })
const activeInactiveTab = post(PremiumTabApi.ACTIVE_INACTIVE_CUSTOME_TAB, { repeats: true })

/** Saves the title and then the status, which needs the id that a first tab only gets with its title. */
export async function saveTab({ name, isActive }: Omit<CustomTab, 'id'>) {
  const named = await createCustomTab({ tab_name: name })
  if (!named.ok || !named.data) return named
  return { ...(await activeInactiveTab({ id: named.data.id, status: isActive ? '1' : '0' })), data: named.data }
}
