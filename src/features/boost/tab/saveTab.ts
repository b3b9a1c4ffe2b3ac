import { PremiumTabApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { CustomTab } from '../types'

const createCustomTab = post(PremiumTabApi.CREATE_CUSTOME_TAB)
const activeInactiveTab = post(PremiumTabApi.ACTIVE_INACTIVE_CUSTOME_TAB)

/** Saves the title and then the status, which needs the id that a first tab only gets with its title. */
export async function saveTab({ tab_name, status }: Omit<CustomTab, 'id'>) {
  const named = await createCustomTab({ tab_name })
  if (!named.ok || !named.data) return named
  return { ...(await activeInactiveTab({ id: named.data.id, status })), data: named.data }
}
