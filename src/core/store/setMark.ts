import type { FieldHolding, RecordKind } from './recordKind'
import { keyOf, moment, recordActions } from './recordsSlice'
import type { AppThunk } from './state'

/** Tells the server that a mark is on or off. */
export type SendMark = (on: boolean) => Promise<{ ok: boolean }>

/**
 * Shows a mark at once, sends it, and takes it back if that fails. One request per mark is under way at a time, so the
 * server can't get them in the wrong order: taps in the meantime only change what is sent next.
 */
export const setMark =
  <Thing extends object>(
    kind: RecordKind<Thing>,
    id: string,
    field: FieldHolding<Thing, boolean>,
    on: boolean,
    send: SendMark,
  ): AppThunk =>
  async (dispatch, getState) => {
    const mark = { kind: kind.name, id, field }
    const wanted = () => getState().records.changes[keyOf(kind.name, id)]?.wanted[field]

    const earlier = wanted()
    const sender = earlier?.sender ?? moment()
    dispatch(recordActions.markWanted({ ...mark, on, sender }))
    if (earlier) return

    for (let sent = on; ; sent = !sent) {
      const { ok } = await send(sent)
      // The session has ended in the meantime.
      if (wanted()?.sender !== sender) return
      if (ok) dispatch(kind.changed(id, { [field]: sent } as Partial<Thing>))
      if (!ok || wanted()?.on === sent) return void dispatch(recordActions.markSettled(mark))
    }
  }
