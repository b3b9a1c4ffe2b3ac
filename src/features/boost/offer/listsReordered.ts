import { moment, recordActions } from '@/core/store/recordsSlice'
import type { BoostKind } from '../types'

/** After a boost the lists of its kind load again when they are next shown. Their `recordKind` has the kind's name. */
export const listsReordered = (kind: BoostKind) => recordActions.created({ kind, at: moment() })
