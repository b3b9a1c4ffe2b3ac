import { useMark } from '@/core/store/useMark'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { deals } from './deals'
import { setDealSaved } from './requests'
import type { Deal } from './types'

/** The bookmark of a deal, wherever it stands. A guest's press opens the login. */
export function useSaveDeal({ deals_id, saved }: Pick<Deal, 'deals_id' | 'saved'>) {
  const requireLogin = useRequireLogin()
  const setSaved = useMark(deals, deals_id, 'saved', (on) => setDealSaved(deals_id, on))
  return {
    icon: 'bookmark' as const,
    filled: saved,
    label: saved ? 'Remove from saved' : 'Save',
    onPress: () => requireLogin(() => setSaved(!saved)),
  }
}
