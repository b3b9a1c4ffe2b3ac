/**
 * The native half of React Native's renderer. It gets trees of shadow nodes, which never change but are copied, and draws
 * the newest one as elements of the page.
 */
import { claimFinger } from './touches'
import { onEvents, viewOf, type Props, type View } from './View'
import { addRoot, layOut, nest, placeWithin } from './layout'
import { Box } from './views/Box'
import { kindOf } from './views/kinds'
import { keepingPlaces } from './views/scrolling'

interface ShadowNode {
  view: View
  props: Props
  children: ShadowNode[]
}

const drawnAs = new WeakMap<View, ShadowNode>()

/** What has gone from a node's copy comes as null. */
const merged = (props: Props, changes: Props) => ({ ...props, ...changes })

function changed(node: ShadowNode, changes: Props) {
  for (const name in changes) delete node.view.direct[name]
  return { ...node, props: merged(node.props, changes) }
}

function draw(node: ShadowNode) {
  const { view, props, children } = node
  const before = drawnAs.get(view)
  if (before === node) return
  drawnAs.set(view, node)
  if (before?.props !== props) view.update({ ...props, ...view.direct }, view.props)
  if (before && before.children === children) return
  const views = children.map((child) => child.view)
  const staying = new Set(views)
  for (const child of before?.children ?? []) if (!staying.has(child.view)) remove(child)
  view.children = views
  const { content } = view
  let place = content.firstChild
  for (const [index, child] of children.entries()) {
    child.view.parent = view
    draw(child)
    const { element } = child.view
    if (element === place) place = place.nextSibling
    else {
      content.insertBefore(element, place)
      nest(view, child.view, index)
      child.view.placed()
    }
  }
  view.arranged()
  view.coverChildren()
}

function remove({ view, children }: ShadowNode) {
  for (const child of children) remove(child)
  view.removed()
  drawnAs.delete(view)
  view.node?.getParent()?.removeChild(view.node)
  view.parent = null
  view.element.remove()
}

function placeInWindow({ element }: View): [number, number, number, number] {
  const { left, top, width, height } = element.getBoundingClientRect()
  return [left, top, width, height]
}

/** The screen and, if React Native asks for them, roots of its own. */
const roots = new Map<number, ShadowNode>()

export function createRoot(tag: number, element: HTMLElement) {
  const view = new Box('root', tag, {})
  element.append(view.element)
  addRoot(view)
  const root = { view, props: {}, children: [] }
  drawnAs.set(view, root)
  roots.set(tag, root)
}

// As React Native numbers them. What a person does counts at once, what moves or loads may wait.
const priority = { default: 0, discrete: 1, continuous: 2, idle: 3 }
const continuous = /^top(Scroll|TouchMove|PointerMove|Layout|TransitionProgress)$/
let current = priority.default

export const fabric = {
  createNode: (tag: number, type: string, _root: number, props: Props, handle: object): ShadowNode => ({
    view: new (kindOf(type, props))(type, tag, handle),
    props,
    children: [],
  }),
  cloneNode: (node: ShadowNode) => ({ ...node }),
  cloneNodeWithNewChildren: (node: ShadowNode, children: ShadowNode[] = []) => ({ ...node, children }),
  cloneNodeWithNewProps: (node: ShadowNode, changes: Props) => changed(node, changes),
  cloneNodeWithNewChildrenAndProps(node: ShadowNode, ...given: [Props] | [ShadowNode[], Props]) {
    const [children, changes] = given.length > 1 ? (given as [ShadowNode[], Props]) : [[], given[0] as Props]
    return { ...changed(node, changes), children }
  },
  createChildSet: (): ShadowNode[] => [],
  appendChild(parent: ShadowNode, child: ShadowNode) {
    parent.children.push(child)
    return parent
  },
  appendChildToSet: (set: ShadowNode[], child: ShadowNode) => void set.push(child),
  completeRoot(tag: number, children: ShadowNode[]) {
    const root = { ...roots.get(tag)!, children }
    roots.set(tag, root)
    keepingPlaces(() => {
      draw(root)
      layOut()
    })
  },
  registerEventHandler(tell: (handle: object, type: string, detail: object) => void) {
    onEvents((handle, type, detail) => {
      const outer = current
      current = continuous.test(type) ? priority.continuous : priority.discrete
      tell(handle, type, detail)
      current = outer
    })
  },
  unstable_DefaultEventPriority: priority.default,
  unstable_DiscreteEventPriority: priority.discrete,
  unstable_ContinuousEventPriority: priority.continuous,
  unstable_IdleEventPriority: priority.idle,
  unstable_getCurrentEventPriority: () => current,
  setIsJSResponder: (_: ShadowNode, isResponder: boolean, blocks: boolean) => claimFinger(isResponder && blocks),
  sendAccessibilityEvent: ({ view }: ShadowNode, type: string) => void (type === 'focus' && view.hearOut()),
  configureNextLayoutAnimation: (_: object, done: () => void) => setTimeout(done),
  dispatchCommand: ({ view }: ShadowNode, name: string, given: unknown[]) => view.command(name, given),
  setNativeProps: ({ view }: ShadowNode, changes: Props) => view.set(changes),
  measure({ view }: ShadowNode, tell: (...box: number[]) => void) {
    const { x, y, width, height } = view.box
    const { left, top } = view.element.getBoundingClientRect()
    tell(x, y, width, height, left, top)
  },
  measureInWindow({ view }: ShadowNode, tell: (...box: number[]) => void) {
    tell(...placeInWindow(view))
  },
  measureLayout({ view }: ShadowNode, outer: ShadowNode, fail: () => void, tell: (...box: number[]) => void) {
    const place = placeWithin(view, outer.view)
    if (place) tell(place.x, place.y, place.width, place.height)
    else fail()
  },
  getBoundingClientRect: ({ view }: ShadowNode) => placeInWindow(view),
  findNodeAtPoint() {},
  findShadowNodeByTag_DEPRECATED(tag: number) {
    const view = viewOf(tag)
    return view && drawnAs.get(view)
  },
  compareDocumentPosition: ({ view }: ShadowNode, other: ShadowNode) =>
    view.element.compareDocumentPosition(other.view.element),
}

/** The same questions, as elements of React Native ask them. */
export const dom = {
  ...fabric,
  getChildNodes: () => [],
  getParentNode: ({ view }: ShadowNode) => (view.parent?.parent ? view.parent.handle : null),
  isConnected: ({ view }: ShadowNode) => view.element.isConnected,
  getBorderWidth: () => [0, 0, 0, 0],
  getInnerSize: ({ view: { element } }: ShadowNode) => [element.clientWidth, element.clientHeight],
  getScrollPosition: ({ view: { element } }: ShadowNode) => [element.scrollLeft, element.scrollTop],
  getScrollSize: ({ view: { element } }: ShadowNode) => [element.scrollWidth, element.scrollHeight],
  getTagName: ({ view }: ShadowNode) => `RN:${view.type}`,
  getTextContent: ({ view }: ShadowNode) => view.element.textContent,
  getOffset: ({ view: { box } }: ShadowNode) => [null, box.y, box.x],
  linkRootNode: (tag: number) => roots.get(tag),
  hasPointerCapture: () => false,
  setPointerCapture() {},
  releasePointerCapture() {},
}
