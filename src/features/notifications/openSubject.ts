import { offlineToast } from '@/core/api/checkInternet'
import { toast } from '@/core/signals/overlays'
import { slot } from '@/core/slots'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'

/** The records that are loaded before their screen opens, since they may be gone by the time of the tap. */
export type Subject = 'order' | 'offer' | 'product' | 'delivery' | 'doorToDoorListing'

/** Opens the record of a push, or of a row in the notification list. */
export type OpenNotified = (id: string, navigation: Opener, from: 'push' | 'list') => AppThunk

declare module '@/core/slots' {
  interface Slots {
    /** Imports the way to open each subject that a feature owns. */
    opensNotified: { [Name in Subject]?: () => Promise<OpenNotified> }
  }
}

/** Has the feature that owns a subject open it. */
export const openSubject =
  (subject: Subject, ...target: Parameters<OpenNotified>): AppThunk =>
  async (dispatch) => {
    const owner = slot('opensNotified').find((opens) => subject in opens)
    const open = await owner?.[subject]?.().catch(() => toast(offlineToast))
    if (open) await dispatch(open(...target))
  }
