import type { Node } from 'yoga-layout/load'
import { createNode, layOutSoon, setStyle, type Size } from '../layout'
import { View, type Props } from '../View'

/** The base of all others: it has a place of its own. */
export class Box extends View {
  override readonly node: Node = createNode(this, this.measure)

  /** The size of what it draws by itself, if that counts. */
  protected measure?(most: number): Size

  override update(props: Props, before: Props) {
    super.update(props, before)
    setStyle(this.node, props, before)
  }

  override place(left: number, top: number) {
    const { width, height } = this.box
    const place = { left, top, width, height }
    for (const [name, length] of Object.entries(place)) Reflect.set(this.element.style, name, `${length}px`)
  }

  /** How far down the line with the caret reaches, in what takes text. */
  get caretBottom() {
    return this.box.height
  }

  /** Another size may fit it now. */
  protected remeasure() {
    this.node.markDirty()
    layOutSoon()
  }
}
