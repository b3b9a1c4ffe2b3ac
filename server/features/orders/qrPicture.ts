import { create } from 'qrcode'

/** The white border that scanners need, in squares. */
const margin = 2

/** A code as a QR picture. It travels inside its address, so that nobody but its receiver can fetch it. */
export function qrPicture(code: string) {
  const { size, data } = create(code).modules
  const squares = [...data].map((isDark, place) =>
    isDark ? `M${(place % size) + margin} ${Math.floor(place / size) + margin}h1v1h-1z` : '',
  )
  const side = size + 2 * margin
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${side} ${side}" shape-rendering="crispEdges">` +
    `<rect width="${side}" height="${side}" fill="#fff"/><path d="${squares.join('')}"/></svg>`
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`
}
