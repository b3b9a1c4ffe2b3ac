/**
 * The plain fields of a record, all as text. A loop, since every row of the first feed goes through it before anything is
 * shown.
 */
export function textFields<Some extends object>(sent: Some): Some {
  const texts: Record<string, string> = {}
  for (const name in sent) {
    const value: unknown = sent[name]
    if (typeof value === 'string') texts[name] = value
    else if (typeof value === 'number' || typeof value === 'boolean') texts[name] = String(Number(value))
  }
  return texts as Some
}
