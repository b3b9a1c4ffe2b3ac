import type { Node as LayoutNode } from 'yoga-layout/load'
import { styleOf } from './styles'
import { isIos } from './system'

// What a component hands over is for it to say.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Props = Record<string, any>

/** Sends an event to React: set by the renderer. */
let tellReact: (handle: object, type: string, detail: object) => void
export const onEvents = (listener: typeof tellReact) => void (tellReact = listener)

const drawn = new WeakMap<Node, View>()
const byTag = new Map<number, WeakRef<View>>()
export const viewOf = (tag: number) => byTag.get(tag)?.deref()

/** The view that an element of the page belongs to. */
export function viewAt(target: EventTarget | null): View | undefined {
  for (let node = target as Node | null; node; node = node.parentNode) if (drawn.has(node)) return drawn.get(node)
}

/** A native view, drawn as an element of the page. Each kind of view is a class of its own in `views/`. */
export class View {
  props: Props = {}
  /** What the app has set past React, as animations do. It holds until React sets the same. */
  direct: Props = {}
  parent: View | null = null
  children: View[] = []
  readonly element: HTMLElement
  /** What the layout engine knows of it. Parts of a text or a drawing have no place of their own. */
  readonly node?: LayoutNode
  /** Its place within the view around it, without transforms. */
  box = { x: 0, y: 0, width: -1, height: -1 }
  protected css: Record<string, string> = {}

  constructor(
    readonly type: string,
    readonly tag: number,
    readonly handle: object,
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
  update(props: Props, _before: Props) {
    this.props = props
    this.style(styleOf(props))
    this.describe(props)
  }

  protected style(css: Record<string, string>) {
    const { style } = this.element
    // The page takes what is transparent for something that people see.
    if (Number(css.opacity) === 0) css.visibility = 'hidden'
    for (const name in this.css) if (!(name in css)) Reflect.set(style, name, '')
    for (const name in css) if (this.css[name] !== css[name]) Reflect.set(style, name, css[name])
    this.css = css
  }

  /** An accessible view speaks for all in it. On iPhones, nothing else in it can be reached. */
  private get isSpokenFor(): boolean {
    return !!this.parent && (this.parent.speaksForAll || this.parent.isSpokenFor)
  }
  protected get speaksForAll() {
    return isIos && !!this.props.accessible
  }

  /**
   * A part of a text needs nothing to be reached. For a plain box, Android only has a view if something asks for it, and that is no
   * label (`ViewShadowNode.cpp`).
   */
  protected get isReached() {
    const { accessible, collapsable } = this.props
    return !!accessible || (!isIos && (this.type !== 'RCTView' || collapsable === false))
  }
  private get isInTabs(): boolean {
    return roleOf(this.props) === 'tablist' || !!this.parent?.isInTabs
  }

  /** What a screen reader calls it. What only holds others together has a name for the flows alone. */
  private get role() {
    const role = roleOf(this.props)
    if (this.isSpokenFor || !(this.isReached || groups.test(role))) return undefined
    // An iPhone has no word for a tab: it is a button there.
    return isIos && role === 'button' && this.isInTabs ? 'tab' : role
  }

  private isCovered = false
  /** On iPhones, a view that is modal hides those beside it, and no others. */
  coverChildren() {
    const modal = isIos && this.children.findLast(({ props }) => props.accessibilityViewIsModal)
    for (const child of this.children) {
      const isCovered = !!modal && child !== modal
      if (isCovered === child.isCovered) continue
      child.isCovered = isCovered
      child.describe(child.props)
    }
  }

  private told: Record<string, string> = {}

  /** What a screen reader tells of it. */
  protected describe(props: Props) {
    const tells = tellsOf(props, componentOf(this.handle), this.role, this.isCovered)
    for (const name in this.told) if (!(name in tells)) this.element.removeAttribute(name)
    for (const name in tells) if (this.told[name] !== tells[name]) this.element.setAttribute(name, tells[name]!)
    this.told = tells
  }

  /** The screen reader goes there, and tells of it. */
  hearOut() {
    if (!this.element.hasAttribute('tabindex')) this.element.tabIndex = -1
    this.element.focus({ preventScroll: true })
  }

  /** It has another place or size, here seen from within the border around it. */
  place(_left: number, _top: number) {}
  /** It stands on the screen now, or among others than before. */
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

  /** Whether the app listens to something that React Native keeps from the native side. */
  hears = (listener: string) => !!(this.handle as { memoizedProps?: Props }).memoizedProps?.[listener]

  /** What follows the view's events without JavaScript. */
  readonly followed = new Map<string | object, (type: string, detail: object) => void>()

  emit(type: string, detail: object = {}) {
    this.followed.forEach((follow) => follow(type, detail))
    tellReact(this.handle, type, { target: this.tag, ...detail })
  }
}

/** What JavaScript has given to the component of a view, also what phones have no use for. */
const componentOf = (handle: object): Props =>
  (handle as { stateNode?: { canonical?: { currentProps: Props } } }).stateNode?.canonical?.currentProps ?? {}

/** The page's words for the phone's. */
const roles: Record<string, string> = {
  header: 'heading',
  image: 'img',
  adjustable: 'slider',
  search: 'searchbox',
  imagebutton: 'button',
  togglebutton: 'button',
  keyboardkey: 'button',
  none: '',
  presentation: '',
  text: '',
  summary: '',
  // Words without a meaning to an iPhone (`accessibilityPropsConversions.h`).
  ...(isIos && { slider: '', tab: '' }),
}
const roleOf = ({ role, accessibilityRole }: Props): string => {
  const given = role ?? accessibilityRole ?? ''
  return roles[given] ?? given
}

const groups = /^(article|group|list|listitem|radiogroup|tablist|alert|alertdialog|status|log)$/

const hides = isIos
  ? ({ accessibilityElementsHidden }: Props) => accessibilityElementsHidden
  : ({ importantForAccessibility }: Props) => importantForAccessibility === 'no-hide-descendants'

function tellsOf(props: Props, component: Props, role: string | undefined, isCovered: boolean) {
  const { accessibilityState: state = {}, accessibilityValue: value = {} } = props
  const tells: Props = {
    role,
    'aria-label': props.accessibilityLabel,
    'aria-description': props.accessibilityHint,
    'aria-checked': state?.checked,
    // Phones say "selected" of a button that stays pressed.
    [role === 'button' ? 'aria-pressed' : 'aria-selected']: state?.selected,
    'aria-disabled': state?.disabled,
    'aria-expanded': state?.expanded,
    'aria-busy': state?.busy,
    'aria-valuenow': value?.now,
    'aria-valuemin': value?.min,
    'aria-valuemax': value?.max,
    'aria-valuetext': value?.text,
    'aria-hidden': hides(props) || isCovered || undefined,
    // Only browsers tell these, and flows ask for them.
    'aria-level': role === 'heading' ? (component['aria-level'] ?? 2) : undefined,
    'aria-invalid': component['aria-invalid'],
    tabindex: role ? -1 : undefined,
    'data-testid': props.testID,
    'data-touch': props.pointerEvents === 'auto' ? undefined : props.pointerEvents,
  }
  for (const name in tells) {
    if (tells[name] === undefined || tells[name] === null || tells[name] === '') delete tells[name]
    else tells[name] = String(tells[name])
  }
  return tells as Record<string, string>
}
