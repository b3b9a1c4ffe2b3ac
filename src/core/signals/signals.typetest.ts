/** What the type check must refuse. Nothing runs this file: `tsc` fails if one of these lines passes. */
import { ListenerNames } from './channels'
import { emit, listen } from './eventBus'

const { SHOW_TOAST } = ListenerNames.TOAST
const { CLOSE_LOADER } = ListenerNames.LOADER

emit(SHOW_TOAST, { text: 'Saved' })
// @ts-expect-error the wrong payload
emit(SHOW_TOAST, 42)
// @ts-expect-error the payload is missing
emit(SHOW_TOAST)
// @ts-expect-error a payload on a channel that carries none
emit(CLOSE_LOADER, true)
// @ts-expect-error no such channel
emit('SHOW_TOST', { text: 'Saved' })

listen(SHOW_TOAST, ({ text }) => text.trim())
// @ts-expect-error a listener for another payload
listen(SHOW_TOAST, (text: string) => text.trim())
// @ts-expect-error a listener that waits for a payload in vain
listen(CLOSE_LOADER, (isDone: boolean) => isDone)
