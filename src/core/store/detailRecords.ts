import { foundNothing, readOutcome, type Outcome } from '../api/answer'
import type { SendOptions } from '../api/send'
import { toast } from '../signals/overlays'
import type { RecordKind } from './recordKind'
import { keyOf, moment, recordActions } from './recordsSlice'
import type { AppDispatch, AppState, AppThunk } from './state'

/** How long a record that an opener has loaded saves its page a request, in milliseconds. */
const handOver = 3000

export const noLongerAvailable = 'This is no longer available.'
/** What the server doesn't find may be gone, or hidden from this user. */
const notFound = 'This isn’t available.'

export type DetailRecords<Thing extends object, Whole extends Thing> = ReturnType<typeof detailRecords<Thing, Whole>>

/** The records of one kind of page. Its route carries only the id, and the page gets the record from `useDetail`. */
export function detailRecords<Thing extends object, Whole extends Thing>(
  kind: RecordKind<Thing>,
  request: (id: string, options: SendOptions) => Promise<Outcome<Whole>>,
) {
  const heldIn = (state: AppState, id: string) => state.records.held[keyOf(kind.name, id)]
  let opened = { id: '', until: 0 }

  const ask =
    (id: string, phase?: string): AppThunk<Outcome<Whole>> =>
    async (dispatch) => {
      const askedAt = moment()
      const outcome = readOutcome(await request(id, { phase }), (whole) => whole)
      const record = outcome.data ?? undefined
      // A refusal means that the record is gone, or no longer for this user.
      if (!outcome.failure) dispatch(recordActions.held({ kind: kind.name, id, record, askedAt }))
      if (!record) {
        const message = outcome.ok || foundNothing(outcome) ? notFound : outcome.message
        return { ...outcome, ok: false, data: null, message }
      }
      dispatch(kind.arrived([record], askedAt))
      return outcome
    }

  /** The record as it was loaded, without later changes. */
  const find = (state: AppState, id: string) => {
    const held = heldIn(state, id)
    return held?.askedAt ? (held.record as Whole | undefined) : undefined
  }

  return {
    kind,
    ask,
    find,
    /** The loaded record, or else the head start. */
    findPreview: (state: AppState, id: string) => heldIn(state, id)?.record as Thing | undefined,
    /** Gives the page something to show while it loads. Dispatch it before opening the page. */
    headStart: (record: Thing) => recordActions.held({ kind: kind.name, id: kind.idOf(record), record, askedAt: null }),
    /** Shows the record that a write has been answered with, in its page and its lists. */
    answered: (record: Whole) => (dispatch: AppDispatch) => {
      const askedAt = moment()
      dispatch(recordActions.held({ kind: kind.name, id: kind.idOf(record), record, askedAt }))
      dispatch(kind.arrived([record], askedAt))
      dispatch(kind.created())
    },
    /** For an opener that must see the record first. If there is none, it says so and resolves with null. */
    load:
      (id: string, phase?: string): AppThunk<Whole | null> =>
      async (dispatch) => {
        const { data, message } = await dispatch(ask(id, phase))
        // The request has told of every other problem itself.
        if (message === notFound) toast(message)
        if (data) opened = { id, until: Date.now() + handOver }
        return data
      },
    wasJustLoaded: (id: string) => opened.id === id && Date.now() < opened.until,
  }
}
