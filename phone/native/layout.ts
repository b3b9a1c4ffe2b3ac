/** Lays the app's views out by Yoga, the engine that React Native has on phones. */
import {
  Align,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  loadYoga,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
  type Config,
  type Node,
  type Yoga,
} from 'yoga-layout/load'
import type { Props, View } from './View'

export interface Size {
  width: number
  height: number
}

let yoga: Yoga
let config: Config
export const engineLoaded = loadYoga().then((loaded) => {
  yoga = loaded
  config = yoga.Config.create()
  // As in `YogaLayoutableShadowNode.cpp`.
  config.setErrata(Errata.All)
  config.setPointScaleFactor(3)
})

/** React may put a removed view back, as long as it knows of it. */
const forgotten = new FinalizationRegistry((node: Node) => node.free())

/** `measure` gives the size of what the view draws by itself, such as text, in the width that there is. */
export function createNode<Drawn extends View>(view: Drawn, measure?: (this: Drawn, most: number) => Size) {
  const node = yoga.Node.create(config)
  forgotten.register(view, node)
  if (!measure) return node
  const measured = new WeakRef(view)
  node.setMeasureFunc((widest, widthMode, highest, heightMode) => {
    const most = widthMode === MeasureMode.Undefined ? Infinity : widest
    const { width, height } = measure.call(measured.deref()!, most)
    return {
      width: Math.min(width, most),
      height: heightMode === MeasureMode.Undefined ? height : Math.min(height, highest),
    }
  })
  return node
}

const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1)
const call = (node: Node, method: string, ...given: unknown[]) =>
  (node as unknown as Record<string, (...given: unknown[]) => void>)[`set${method}`]!(...given)

/** How the engine takes each property. */
const setters = new Map<string, (node: Node, value: unknown) => void>()

/** "space-between" is `SpaceBetween` there. The number counts if the app says nothing. */
const words: Record<string, [object, number]> = {
  flexDirection: [FlexDirection, FlexDirection.Column],
  flexWrap: [Wrap, Wrap.NoWrap],
  justifyContent: [Justify, Justify.FlexStart],
  alignContent: [Align, Align.FlexStart],
  alignItems: [Align, Align.Stretch],
  alignSelf: [Align, Align.Auto],
  display: [Display, Display.Flex],
  overflow: [Overflow, Overflow.Visible],
  position: [PositionType, PositionType.Relative],
}
for (const [name, [known, usual]] of Object.entries(words)) {
  const method = name === 'position' ? 'PositionType' : capital(name)
  setters.set(name, (node, word = '') =>
    call(node, method, Reflect.get(known, (word as string).split('-').map(capital).join('')) ?? usual),
  )
}
for (const name of ['width', 'height', 'minWidth', 'minHeight', 'maxWidth', 'maxHeight', 'flexBasis'])
  setters.set(name, (node, length) => call(node, capital(name), length))
for (const name of ['flex', 'flexGrow', 'flexShrink', 'aspectRatio'])
  setters.set(name, (node, number = NaN) => call(node, capital(name), number))
for (const [name, gutter] of Object.entries({ gap: Gutter.All, rowGap: Gutter.Row, columnGap: Gutter.Column }))
  setters.set(name, (node, length) => call(node, 'Gap', gutter, length))
for (const side of ['All', 'Left', 'Top', 'Right', 'Bottom', 'Start', 'End', 'Horizontal', 'Vertical'] as const) {
  const [edge, written] = [Edge[side], side === 'All' ? '' : side]
  setters.set(`margin${written}`, (node, length) => call(node, 'Margin', edge, length))
  setters.set(`padding${written}`, (node, length) => call(node, 'Padding', edge, length))
  setters.set(`border${written}Width`, (node, width = NaN) => call(node, 'Border', edge, width))
  // A list is "horizontal" in another sense.
  if (!/al$/.test(side))
    setters.set(written.toLowerCase() || 'inset', (node, length) => call(node, 'Position', edge, length))
}

/** What only says where a view stands: the page's own styles have nothing to do with it. */
export const isPlace = (name: string) => setters.has(name) && !/^(padding|border|display|overflow)/.test(name)

export function setStyle(node: Node, props: Props, before: Props) {
  for (const [name, set] of setters) if (props[name] !== before[name]) set(node, props[name] ?? undefined)
  if (node.isDirty()) layOutSoon()
}

/** Puts a view into another. Parts of a text or a drawing belong to that. */
export function nest(outer: View, inner: View, place: number) {
  if (!inner.node) return
  if (!outer.node || outer.element.matches('.text'))
    throw new Error("The phone's stand-in lays out no view within a text.")
  inner.node.getParent()?.removeChild(inner.node)
  outer.node.insertChild(inner.node, place)
}

/** Keeps a view as large as the screen. */
export function fillScreen(view: View) {
  const filling = new WeakRef(view)
  const fill = () => filling.deref()?.set({ width: innerWidth, height: innerHeight })
  fill()
  addEventListener('resize', fill)
}

const roots: View[] = []
export function addRoot(view: View) {
  roots.push(view)
  fillScreen(view)
}

let isDue = false
/** For what changes without React, such as a field that grows with its text. */
export function layOutSoon() {
  if (isDue) return
  isDue = true
  queueMicrotask(() => {
    isDue = false
    layOut()
  })
}

/** Only what has changed is laid out again. */
export function layOut() {
  for (const root of roots) {
    const { node } = root
    if (!node!.isDirty()) continue
    node!.calculateLayout(undefined, undefined, Direction.LTR)
    placeIn(root)
  }
}

function placeIn(outer: View) {
  const [left, top] = [Edge.Left, Edge.Top].map((edge) => outer.node!.getComputedBorder(edge)) as [number, number]
  for (const view of outer.children) {
    if (!view.node?.hasNewLayout()) continue
    view.node.markLayoutSeen()
    const { left: x, top: y, width, height } = view.node.getComputedLayout()
    const { box } = view
    view.box = { x, y, width, height }
    view.place(x - left, y - top)
    if (view.props.onLayout && (box.x !== x || box.y !== y || box.width !== width || box.height !== height)) tell(view)
    if (view.props.display !== 'none') placeIn(view)
  }
}

const moved = new Set<View>()

/** Tells each view that asks for it where it stands now. */
function tell(view: View) {
  if (!moved.size)
    queueMicrotask(() => {
      const views = [...moved]
      moved.clear()
      for (const view of views) if (view.element.isConnected) view.emit('topLayout', { layout: view.box })
    })
  moved.add(view)
}

/** The place within a view further out, as if nothing had scrolled or moved. */
export function placeWithin(view: View, outer: View) {
  const place = { ...view.box, x: 0, y: 0 }
  for (let around: View | null = view; around !== outer; around = around.parent) {
    if (!around) return null
    place.x += around.box.x
    place.y += around.box.y
  }
  return place
}
