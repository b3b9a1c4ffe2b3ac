/** As phones write into a film where it was taken: "+40.7309-074.2753+050.123/". */
const place = /[+-]\d\d\.\d+[+-]\d{3}\.\d+[+-]?[\d.]*\//g

/** The same piece with noughts in place of each place. */
async function blank(piece: Blob) {
  const bytes = new Uint8Array(await piece.arrayBuffer())
  // In this alphabet, each byte is a letter.
  for (const { 0: text, index } of new TextDecoder('latin1').decode(bytes).matchAll(place))
    bytes.set(new TextEncoder().encode(text.replace(/\d/g, '0')), index)
  return bytes
}

/** A film that doesn't tell where it was taken, which may be somebody's home. Photos lose that as they are scaled down. */
export async function withoutPlace(film: Blob): Promise<Blob> {
  const pieces: BlobPart[] = []
  // It is a row of boxes that begin with their length and name. "moov" describes what the others hold.
  for (let start = 0, length = 0; start < film.size; start += length) {
    const head = new DataView(await film.slice(start, start + 16).arrayBuffer())
    length = head.byteLength < 16 ? 0 : head.getUint32(0) === 1 ? Number(head.getBigUint64(8)) : head.getUint32(0)
    // The last one may reach to the end.
    if (length < 8) length = film.size
    const box = film.slice(start, start + length)
    pieces.push((await box.slice(4, 8).text()) === 'moov' ? await blank(box) : box)
  }
  return new Blob(pieces, { type: film.type })
}
