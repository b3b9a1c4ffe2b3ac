/** The page's own, for the native side: React Native puts others in their place. */
export const { AbortController, Blob, File, FormData, Node, URL, WebSocket, XMLHttpRequest } = globalThis
export const fetch = globalThis.fetch.bind(globalThis)
