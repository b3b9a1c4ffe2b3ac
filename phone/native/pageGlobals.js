/** The page's own, for the native side: React Native puts others in their place. */
export const { AbortController, Blob, File, FormData, Node, TextDecoder, URL, WebSocket, XMLHttpRequest, performance } =
  globalThis
export const fetch = globalThis.fetch.bind(globalThis)

const elements = [
  'CharacterData',
  'Document',
  'Element',
  'Event',
  'HTMLCollection',
  'HTMLElement',
  'Node',
  'NodeList',
  'Text',
]
const kept = elements.map((name) => [name, Object.getOwnPropertyDescriptor(globalThis, name)])

/** React Native's elements are nothing to Playwright and axe, which look at those of the page. */
export const restoreElements = () => kept.forEach(([name, own]) => Object.defineProperty(globalThis, name, own))
