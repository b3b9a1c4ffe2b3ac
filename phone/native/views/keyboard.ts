import { tell } from '../bridge'
import { pause } from '../pause'
import { isIos } from '../system'
import type { View } from '../View'
import { Box } from './Box'
import { Scroller } from './scrolling'

let watcher: KeyboardWatcher | undefined
export const keyboardWatcher = () => watcher

/** The vertical one that can scroll. */
function scrollerAround({ parent }: View): View | null {
  if (!parent) return null
  const { flexDirection, scrollEnabled } = parent.props
  const isFound = parent instanceof Scroller && flexDirection !== 'row' && scrollEnabled !== false
  return isFound ? parent : scrollerAround(parent)
}

/** What tells `react-native-keyboard-controller` of the keyboard, and of the field that has called it. */
export class KeyboardWatcher extends Box {
  private field: Box | null = null
  private height = 0

  override placed() {
    watcher = this
  }
  override place(left: number, top: number) {
    super.place(left, top)
    const { width, height } = this.box
    tell('KeyboardController::windowDidResize', { width, height })
  }
  override command(_synchronizeFocusedInputLayout: string) {
    this.tellPlace()
    tell('KeyboardController::layoutDidSynchronize')
  }

  private tellPlace() {
    if (!this.field) return
    const { element, tag, box } = this.field
    const { left: absoluteX, top: absoluteY } = element.getBoundingClientRect()
    const parentScrollViewTarget = scrollerAround(this.field)?.tag ?? -1
    const layout = { ...box, absoluteX, absoluteY }
    this.emit('topFocusedInputLayoutChanged', { target: tag, parentScrollViewTarget, layout })
  }

  private caret = ''
  tellCaret(field: Box | null) {
    if (!field || field !== this.field) return
    const { selectionEnd: position = 0 } = field.element as HTMLInputElement
    const caret = { x: 0, y: field.caretBottom, position }
    const told = JSON.stringify([field.tag, caret, field.box.height])
    if (told === this.caret) return
    this.caret = told
    this.tellPlace()
    this.emit('topFocusedInputSelectionChanged', { target: field.tag, selection: { start: caret, end: caret } })
  }

  /** The field that takes the text, and how high the keyboard stands. */
  follow(field: Box | null, height: number) {
    if (height && (field !== this.field || !this.height)) {
      this.field = field
      this.tellPlace()
      // An open keyboard tells of another field, too. An iPhone's does so once, with the height that the field wants.
      if (this.height && (!isIos || this.height === height)) void this.move(this.height)
      this.tellCaret(field)
    }
    if (height === this.height) return
    this.tellPlace()
    void this.move(height)
  }

  private async move(height: number) {
    const isMoving = height !== this.height
    this.height = height
    const detail = { height, progress: height && 1, duration: 0, target: height ? this.field!.tag : -1 }
    this.emit('topKeyboardMoveStart', detail)
    if (isMoving) {
      // It comes frame by frame, and this is the last one.
      await pause(50)
      this.emit('topKeyboardMove', detail)
    }
    this.emit('topKeyboardMoveEnd', detail)
  }
}
