import { whileAway } from '../appState'
import { fillScreen } from '../layout'
import { pause } from '../pause'
import { isIos } from '../system'
import type { Props } from '../View'
import { Box } from './Box'
import { closeKeyboard } from './fields'

/**
 * React Native's `Modal`.
 *
 * On iOS it follows `RCTModalHostViewComponentView.mm` and UIKit: each modal is a view controller that another one
 * presents. One that presents already can't present a second, and closing it closes only what it presents. Both leave
 * people with a window that isn't there, or with one that covers the app for good.
 */
interface Controller {
  label: string
  presents: Controller | null
  presentedBy: Controller | null
  isClosing?: boolean
}

const app: Controller = { label: 'the app', presents: null, presentedBy: null }

const fault = (words: string) => console.error(`An iPhone freezes here: ${words}`)

/** Whoever opens a window in vain may try again. */
const patience = 3000

/** UIKit does nothing if the presenter has a window open, even one that is closing. */
function present(controller: Controller, presenter: Controller, isWanted = () => true) {
  const open = presenter.presents
  if (open) {
    const words = `"${controller.label}" never appears, since "${open.label}" was still open over "${presenter.label}"`
    setTimeout(() => isWanted() && !controller.presentedBy && fault(words), patience)
  } else {
    presenter.presents = controller
    controller.presentedBy = presenter
  }
  return !open
}

/** How long an iPhone takes to close a window of its own. */
const closingTime = 400

/**
 * Opens a window of the phone's own, such as the gallery, until it has an answer. Android shows it in place of the app, an
 * iPhone over whatever is on top there. Most libraries pass the answer on before it has gone; some windows linger, too.
 */
export async function inSystemWindow<Answer>(
  label: string,
  answer: () => Promise<Answer>,
  { answersLast = false, lingers = 0 } = {},
) {
  if (!isIos) return whileAway(answer)
  const controller: Controller = { label, presents: null, presentedBy: null }
  let top = app
  while (top.presents && !top.presents.isClosing) top = top.presents
  if (!present(controller, top)) return new Promise<never>(() => {})
  const close = async () => {
    await pause(lingers)
    controller.isClosing = true
    await pause(closingTime)
    top.presents = null
  }
  try {
    return await answer()
  } finally {
    const gone = close()
    if (answersLast) await gone
  }
}

export class Window extends Box {
  private readonly controller: Controller = { label: '', presents: null, presentedBy: null }

  protected override create() {
    const element = super.create()
    element.classList.add('window')
    element.popover = 'manual'
    element.role = 'dialog'
    element.ariaModal = 'true'
    return element
  }

  override placed() {
    fillScreen(this)
    if (this.props.visible === false) return
    if (this.element.isConnected) this.open()
    // What lies around it is new, too, and gets its place after it.
    else queueMicrotask(() => this.open())
  }

  override arranged() {
    this.controller.label = this.element.ariaLabel = nameAround(this.handle)
  }

  override update(props: Props, before: Props) {
    super.update({ ...props, position: 'absolute' }, before)
    if (!this.element.isConnected || (props.visible !== false) === (before.visible !== false)) return
    if (props.visible === false) this.close()
    else this.open()
  }

  /** It covers the whole screen. */
  override place() {}

  override removed() {
    if (this.element.matches(':popover-open')) this.close()
    super.removed()
  }

  private open() {
    if (isIos && !this.present()) return
    // Android's keyboard belongs to the window below.
    if (!isIos) closeKeyboard()
    this.element.showPopover()
    setTimeout(() => this.emit('topShow'))
  }

  private present() {
    let around = this.parent
    while (around && !(around instanceof Window)) around = around.parent
    return present(this.controller, around?.controller ?? app, () => this.element.isConnected)
  }

  private close() {
    this.element.hidePopover()
    if (!isIos) return
    const { controller } = this
    if (controller.presents) {
      fault(
        `"${controller.label}" stays as an empty window over the app, since it closed together with "${controller.presents.label}"`,
      )
      controller.presents.presentedBy = null
      controller.presents = null
    } else if (controller.presentedBy) {
      controller.presentedBy.presents = null
      controller.presentedBy = null
    }
    setTimeout(() => this.emit('topDismiss'))
  }
}

interface Fiber {
  return: Fiber | null
  /** For the component itself, which React Native has written as a class. */
  stateNode: { props?: Props } | null
}

/** Phones have no use for a window's name, which ends at React Native's component. Flows find it by that. */
function nameAround(handle: object): string {
  for (let fiber = handle as Fiber | null; fiber; fiber = fiber.return) {
    const name = fiber.stateNode?.props?.['aria-label']
    if (name) return name
  }
  return ''
}

/** The window on top. */
export const openWindow = () => Array.from(document.querySelectorAll(':popover-open')).at(-1)
