import { useMark } from '@/core/store/useMark'
import { useSaveButton } from '@/toolkit/screens/useSaveButton'
import { dealKind } from './dealKind'
import { setDealSaved } from './requests'
import type { Deal } from './types'

/** For the bookmark of a deal, wherever it stands. */
export const useSaveDeal = ({ deals_id, saved = false }: Pick<Deal, 'deals_id' | 'saved'>, about?: string) =>
  useSaveButton(
    saved,
    useMark(dealKind, deals_id, 'saved', (on) => setDealSaved(deals_id, on)),
    { about },
  )
