/** The phone moves views by itself, along nodes that JavaScript has told it of beforehand. */
import { tell } from './bridge'
import { viewOf, type Props } from './View'

interface Node {
  config: Props
  value: number
  offset: number
  next: Set<number>
  view?: number
}

interface Result {
  finished: boolean
  value?: number
  offset?: number
}

const nodes = new Map<number, Node>()
const node = (tag: number) => nodes.get(tag)!

const add = (values: number[]) => values.reduce((sum, one) => sum + one)
const sums: Record<string, (values: number[]) => number> = {
  addition: add,
  subtraction: ([first = 0, ...others]) => first - add([0, ...others]),
  multiplication: (values) => values.reduce((product, one) => product * one),
  division: (values) => values.reduce((quotient, one) => quotient / one),
}

function interpolate({ inputRange, outputRange, extrapolateLeft, extrapolateRight }: Props, value: number) {
  const last = inputRange.length - 1
  const step = Math.min(last, Math.max(1, inputRange.findIndex((edge: number) => edge >= value) || 1)) || last
  const [from, to] = [inputRange[step - 1], inputRange[step]]
  if (value < inputRange[0] && extrapolateLeft === 'clamp') value = inputRange[0]
  if (value > inputRange[last] && extrapolateRight === 'clamp') value = inputRange[last]
  const progress = to === from ? 0 : (value - from) / (to - from)
  const between = (a: number, b: number) => a + (b - a) * progress
  const [a, b] = [outputRange[step - 1], outputRange[step]]
  if (typeof a === 'number') return between(a, b)
  // Such as "0deg" and "360deg".
  const numbers = String(b)
    .match(/-?[\d.]+/g)!
    .map(Number)
  return String(a).replace(/-?[\d.]+/g, (number) => String(between(Number(number), numbers.shift()!)))
}

/** What a node stands for now: a number, a text or a style. */
function read(tag: number): unknown {
  const { config, value, offset } = node(tag)
  const inputs = () => config.input.map(read)
  if (config.type === 'value') return value + offset
  if (config.type === 'interpolation') return interpolate(config, read([...sourcesOf(tag)][0]!) as number)
  if (config.type in sums) return sums[config.type]!(inputs())
  if (config.type === 'transform')
    return config.transforms.map(({ type, property, value, nodeTag }: Props) => ({
      [property]: type === 'animated' ? read(nodeTag) : value,
    }))
  if (config.type === 'style')
    return Object.fromEntries(
      Object.entries(config.style as Record<string, number>).map(([name, one]) => [name, read(one)]),
    )
  throw new Error(`The phone's stand-in can't animate a node of the type ${config.type}.`)
}

const sourcesOf = function* (tag: number) {
  for (const [source, { next }] of nodes) if (next.has(tag)) yield source
}

/** JavaScript tells of its nodes one by one. They are drawn once it has finished. */
const due = new Set<number>()
function changed(tag: number) {
  if (!due.size)
    queueMicrotask(() => {
      const tags = [...due]
      due.clear()
      tags.filter((one) => nodes.has(one)).forEach(draw)
    })
  due.add(tag)
}

/** Draws whatever depends on a node. */
function draw(tag: number) {
  const { config, next, view } = node(tag)
  if (config.listens) tell('onAnimatedValueUpdate', { tag, value: read(tag) })
  if (config.type === 'props' && view !== undefined) {
    const { style, ...others } = config.props as Record<string, number>
    const changes = Object.fromEntries(Object.entries(others).map(([name, one]) => [name, read(one)]))
    viewOf(view)?.set({ ...changes, ...(style === undefined ? {} : (read(style) as object)) })
  }
  next.forEach(draw)
}

function setValue(tag: number, value: number) {
  node(tag).value = value
  changed(tag)
}

const running = new Map<number, () => void>()

/** How far a spring has come at each frame, until it rests. */
function framesOfSpring({ stiffness, damping, mass, initialVelocity = 0 }: Props) {
  const frames = [0]
  let speed = initialVelocity
  for (let place = 0; frames.length < 600 && (Math.abs(1 - place) > 0.001 || Math.abs(speed) > 0.01);) {
    for (let part = 0; part < 16; part++) {
      speed += (((1 - place) * stiffness - speed * damping) / mass) * 0.001
      place += speed * 0.001
    }
    frames.push(place)
  }
  return frames
}

function animate(id: number, tag: number, config: Props, done: (result: Result) => void) {
  const { toValue, iterations = 1 } = config
  const frames: number[] = config.type === 'spring' ? framesOfSpring(config) : config.frames
  if (!frames) throw new Error(`The phone's stand-in has no animation of the type ${config.type}.`)
  const since = performance.now()
  const from = node(tag).value
  let frame = 0
  const end = (finished: boolean) => {
    cancelAnimationFrame(frame)
    running.delete(id)
    const { value = 0, offset = 0 } = nodes.get(tag) ?? {}
    done({ finished, value, offset })
  }
  running.set(id, () => end(false))
  const move = () => {
    if (!nodes.has(tag)) return end(false)
    const length = Math.max(1, frames.length - 1)
    const passed = (performance.now() - since) / (1000 / 60)
    const isOver = iterations >= 0 && passed >= length * iterations
    const progress = isOver || !frames.length ? 1 : frames[Math.floor(passed % length)]!
    setValue(tag, from + progress * (toValue - from))
    if (isOver) end(true)
    else frame = requestAnimationFrame(move)
  }
  frame = requestAnimationFrame(move)
}

export const NativeAnimatedModule = {
  createAnimatedNode: (tag: number, config: Props) =>
    void nodes.set(tag, { config, value: config.value ?? 0, offset: config.offset ?? 0, next: new Set() }),
  updateAnimatedNodeConfig: (tag: number, config: Props) => void (node(tag).config = config),
  getValue: (tag: number, give: (value: number) => void) => give(read(tag) as number),
  startListeningToAnimatedNodeValue: (tag: number) => void (node(tag).config = { ...node(tag).config, listens: true }),
  stopListeningToAnimatedNodeValue: (tag: number) => void (node(tag).config = { ...node(tag).config, listens: false }),
  connectAnimatedNodes: (from: number, to: number) => void node(from).next.add(to),
  disconnectAnimatedNodes: (from: number, to: number) => void nodes.get(from)?.next.delete(to),
  startAnimatingNode: animate,
  stopAnimation: (id: number) => running.get(id)?.(),
  setAnimatedNodeValue: setValue,
  setAnimatedNodeOffset(tag: number, offset: number) {
    node(tag).offset = offset
    changed(tag)
  },
  flattenAnimatedNodeOffset(tag: number) {
    const { value, offset } = node(tag)
    Object.assign(node(tag), { value: value + offset, offset: 0 })
  },
  extractAnimatedNodeOffset(tag: number) {
    const { value, offset } = node(tag)
    Object.assign(node(tag), { value: 0, offset: value + offset })
  },
  connectAnimatedNodeToView(tag: number, view: number) {
    node(tag).view = view
    changed(tag)
  },
  disconnectAnimatedNodeFromView: (tag: number) => void delete node(tag).view,
  restoreDefaultValues() {},
  dropAnimatedNode: (tag: number) => void nodes.delete(tag),
  addAnimatedEventToView(
    view: number,
    event: string,
    { nativeEventPath, animatedValueTag }: { nativeEventPath: string[]; animatedValueTag: number },
  ) {
    viewOf(view)!.followed.set(`${event}/${animatedValueTag}`, (type, detail) => {
      if (type !== event.replace(/^on/, 'top')) return
      const value = nativeEventPath.reduce<unknown>((inner, name) => (inner as Props)[name], detail)
      if (nodes.has(animatedValueTag)) setValue(animatedValueTag, value as number)
    })
  },
  removeAnimatedEventFromView: (view: number, event: string, value: number) =>
    void viewOf(view)?.followed.delete(`${event}/${value}`),
  startOperationBatch() {},
  finishOperationBatch() {},
}
