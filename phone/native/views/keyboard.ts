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
    const isNew = height > 0 && (field !== this.field || !this.height)
    if (isNew) {
      this.field = field
      this.caret = ''
      this.tellPlace()
    }
    // Android's open keyboard tells of another field first, and then of its own size. An iPhone's does both at once.
    if (isNew && !isIos) {
      if (this.height) void this.move(this.height)
      this.tellCaret(field)
    }
    if (height !== this.height || (isNew && isIos)) {
      this.tellPlace()
      void this.move(height)
    }
    if (isNew && isIos) this.tellCaret(field)
  }

  private async move(height: number) {
    const isMoving = height !== this.height
    this.height = height
    const detail = { height, progress: height && 1, duration: 0, target: height || !isIos ? this.field!.tag : -1 }
    this.emit('topKeyboardMoveStart', detail)
    if (isMoving) {
      // It comes frame by frame, and this is the last one.
      await pause(50)
      this.emit('topKeyboardMove', detail)
    }
    this.emit('topKeyboardMoveEnd', detail)
  }
}
