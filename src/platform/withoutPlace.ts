/** As phones write into a film where it was taken: "+40.7309-074.2753+050.123/". */
const place = /[+-]\d\d\.\d+[+-]\d{3}\.\d+[+-]?[\d.]*\//g

/** One letter for each byte. Phones have no decoder for that. */
function lettersOf(bytes: Uint8Array) {
  let letters = ''
  for (let n = 0; n < bytes.length; n += 4096) letters += String.fromCharCode(...bytes.subarray(n, n + 4096))
  return letters
}

type Read = (start: number, end: number) => Promise<Uint8Array<ArrayBuffer>>

/**
 * The piece of a film that tells where it was taken, which may be somebody's home, without that. Undefined if it doesn't tell.
 * Photos lose their place as they are scaled down.
 */
export async function pieceWithoutPlace(size: number, read: Read) {
  // It is a row of boxes that begin with their length and name. "moov" describes what the others hold.
  for (let start = 0, end = 0; start < size; start = end) {
    const box = await read(start, start + 16)
    const head = new DataView(box.buffer, box.byteOffset, box.length)
    const length = box.length < 16 ? 0 : head.getUint32(0) === 1 ? Number(head.getBigUint64(8)) : head.getUint32(0)
    // The last one may reach to the end.
    end = length < 8 ? size : start + length
    if (lettersOf(box.subarray(4, 8)) !== 'moov') continue

    const bytes = await read(start, end)
    const places = [...lettersOf(bytes).matchAll(place)]
    for (const { 0: text, index } of places) bytes.set(new TextEncoder().encode(text.replace(/\d/g, '0')), index)
    return places.length ? { start, end, bytes } : undefined
  }
  return undefined
}

/** In the browser: the film without its place. */
export async function withoutPlace(film: Blob): Promise<Blob> {
  const read: Read = async (start, end) => new Uint8Array(await film.slice(start, end).arrayBuffer())
  const piece = await pieceWithoutPlace(film.size, read)
  if (!piece) return film
  const pieces = new Blob([film.slice(0, piece.start), piece.bytes, film.slice(piece.end)], { type: film.type })
  // Firefox often can't open a film that is in several pieces. Elsewhere, making it one would only fill the memory.
  return /Firefox/.test(globalThis.navigator?.userAgent) ? new Response(pieces).blob() : pieces
}
