import { styleOf } from './styles'

// What a component hands over is for it to say.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Props = Record<string, any>

/** Sends an event to React: set by the renderer. */
let tellReact: (handle: object, type: string, detail: object) => void
export const onEvents = (listener: typeof tellReact) => void (tellReact = listener)

const drawn = new WeakMap<Node, View>()
const byTag = new Map<number, WeakRef<View>>()
export const viewOf = (tag: number) => byTag.get(tag)?.deref()

/** The view that an element of the page belongs to. Letters are none that could be touched. */
export function viewAt(target: EventTarget | null): View | undefined {
  for (let node = target as Node | null; node; node = node.parentNode) {
    const view = drawn.get(node)
    if (view && view.type !== 'RCTRawText') return view
  }
}

/** A native view, drawn as an element of the page. Each kind of view is a class of its own in `views/`. */
export class View {
  props: Props = {}
  /** What the app has set past React, as animations do. It holds until React sets the same. */
  direct: Props = {}
  parent: View | null = null
  children: View[] = []
  readonly element: HTMLElement
  private css: Record<string, string> = {}

  constructor(
    readonly type: string,
    readonly tag: number,
    protected readonly handle: object,
  ) {
    this.element = this.create()
    drawn.set(this.element, this)
    byTag.set(tag, new WeakRef(this))
  }

  protected create(): HTMLElement {
    const element = document.createElement('div')
    element.className = 'view'
    return element
  }

  /** The element in which its children stand. */
  get content(): Element {
    return this.element
  }

  /** Draws its properties. The first time, `before` is empty. */
  update(props: Props, before: Props) {
    this.props = props
    this.style(styleOf(props))
    this.describe(props, before)
  }

  protected style(css: Record<string, string>) {
    const { style } = this.element
    for (const name in this.css) if (!(name in css)) Reflect.set(style, name, '')
    for (const name in css) if (this.css[name] !== css[name]) Reflect.set(style, name, css[name])
    this.css = css
  }

  /** What a screen reader tells of it. */
  protected describe(props: Props, before: Props) {
    for (const [name, read] of Object.entries(attributes)) {
      const value = read(props)
      if (value === read(before)) continue
      if (value === undefined || value === null || value === '') this.element.removeAttribute(name)
      else this.element.setAttribute(name, String(value))
    }
  }

  /** Its place on the screen has changed, or it has got one. */
  placed() {}
  removed() {}
  /** Its children are others than before, or stand in another order. */
  arranged() {}
  /** JavaScript tells it to do something, such as "focus". */
  command(_name: string, _given: unknown[]) {}

  /** Changes properties past React. */
  set(changes: Props) {
    this.direct = { ...this.direct, ...changes }
    this.update({ ...this.props, ...changes }, this.props)
  }

  /** What follows the view's events without JavaScript. */
  readonly followed = new Map<string, (type: string, detail: object) => void>()

  emit(type: string, detail: object = {}) {
    this.followed.forEach((follow) => follow(type, detail))
    tellReact(this.handle, type, { target: this.tag, ...detail })
  }
}

const roles: Record<string, string> = {
  header: 'heading',
  image: 'img',
  adjustable: 'slider',
  search: 'searchbox',
  imagebutton: 'button',
  togglebutton: 'button',
  keyboardkey: 'button',
  none: '',
  text: '',
  summary: '',
}

const state = (name: string) => (props: Props) => props.accessibilityState?.[name]

/** The page's words for what the phone's screen reader is told. */
const attributes: Record<string, (props: Props) => unknown> = {
  role: ({ role, accessibilityRole = role }) => roles[accessibilityRole] ?? accessibilityRole,
  'aria-label': ({ accessibilityLabel }) => accessibilityLabel,
  'aria-checked': state('checked'),
  'aria-selected': state('selected'),
  'aria-disabled': state('disabled'),
  'aria-expanded': state('expanded'),
  'aria-busy': state('busy'),
  'aria-valuenow': ({ accessibilityValue }) => accessibilityValue?.now,
  'aria-valuemin': ({ accessibilityValue }) => accessibilityValue?.min,
  'aria-valuemax': ({ accessibilityValue }) => accessibilityValue?.max,
  'aria-valuetext': ({ accessibilityValue }) => accessibilityValue?.text,
  'aria-live': ({ accessibilityLiveRegion: live }) => live,
  'aria-modal': ({ accessibilityViewIsModal }) => accessibilityViewIsModal || undefined,
  'aria-hidden': ({ accessibilityElementsHidden, importantForAccessibility }) =>
    accessibilityElementsHidden || importantForAccessibility === 'no-hide-descendants' || undefined,
  'data-testid': ({ testID }) => testID,
  'data-touch': ({ pointerEvents }) => (pointerEvents === 'auto' ? undefined : pointerEvents),
}
