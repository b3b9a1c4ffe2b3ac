import createReactDOMStyle from 'react-native-web/dist/exports/StyleSheet/compiler/createReactDOMStyle'
import preprocess from 'react-native-web/dist/exports/StyleSheet/preprocess'
import type { Props } from './View'

/** React Native hands colours over as numbers: alpha, red, green, blue. */
export function colorOf(color: unknown) {
  if (typeof color !== 'number') return color as string | undefined
  const [alpha, red, green, blue] = [24, 16, 8, 0].map((shift) => (color >>> shift) & 255) as [
    number,
    number,
    number,
    number,
  ]
  return `rgba(${red}, ${green}, ${blue}, ${+(alpha / 255).toFixed(3)})`
}

/** What isn't a property of the page's styles would only cost time there. */
const isStyle = (name: string) =>
  name in document.documentElement.style ||
  /^(margin|padding|border|shadow|textShadow|start|end|flex|inset|transform|fontVariant|writingDirection)/.test(name)

const known = new Map<string, boolean>()
function knows(name: string) {
  if (!known.has(name)) known.set(name, isStyle(name))
  return known.get(name)
}

/** Phones have their own sense of the short form: what grows doesn't shrink, and zero says nothing. */
const flexOf = (flex = 0) =>
  flex > 0 ? { flexGrow: flex, flexBasis: '0%' } : flex < 0 ? { flexShrink: -flex } : undefined

/** The page's style for a view, whose properties hold its own among others. */
export function styleOf({ flex, ...props }: Props): Record<string, string> {
  const style: Props = { ...flexOf(flex) }
  for (const name in props) {
    if (props[name] === null || !knows(name)) continue
    style[name] = /color$/i.test(name) ? colorOf(props[name]) : props[name]
  }
  if (Array.isArray(style.boxShadow))
    style.boxShadow = style.boxShadow.map((shadow: Props) => ({ ...shadow, color: colorOf(shadow.color) }))
  // What a phone cuts off can't be scrolled, not even by a flow that looks for something there.
  if (style.overflow === 'hidden') style.overflow = 'clip'
  return createReactDOMStyle(preprocess(style), true)
}
