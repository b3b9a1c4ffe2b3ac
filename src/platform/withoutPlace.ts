/** As phones write into a film where it was taken: "+40.7309-074.2753+050.123/". */
const place = /[+-]\d\d\.\d+[+-]\d{3}\.\d+[+-]?[\d.]*\//g

/** A film that doesn't tell where it was taken, which may be somebody's home. Photos lose that as they are scaled down. */
export async function withoutPlace(film: Blob): Promise<Blob> {
  // It is a row of boxes that begin with their length and name. "moov" describes what the others hold.
  for (let start = 0, end = 0; start < film.size; start = end) {
    const head = new DataView(await film.slice(start, start + 16).arrayBuffer())
    const length = head.byteLength < 16 ? 0 : head.getUint32(0) === 1 ? Number(head.getBigUint64(8)) : head.getUint32(0)
    // The last one may reach to the end.
    end = length < 8 ? film.size : start + length
    if ((await film.slice(start + 4, start + 8).text()) !== 'moov') continue

    const bytes = new Uint8Array(await film.slice(start, end).arrayBuffer())
    // In this alphabet, each byte is a letter.
    const places = [...new TextDecoder('latin1').decode(bytes).matchAll(place)]
    if (!places.length) return film
    for (const { 0: text, index } of places) bytes.set(new TextEncoder().encode(text.replace(/\d/g, '0')), index)
    const pieces = new Blob([film.slice(0, start), bytes, film.slice(end)], { type: film.type })
    // Firefox often can't open a film that is in several pieces. Elsewhere, making it one would only fill the memory.
    return /Firefox/.test(globalThis.navigator?.userAgent) ? new Response(pieces).blob() : pieces
  }
  return film
}
