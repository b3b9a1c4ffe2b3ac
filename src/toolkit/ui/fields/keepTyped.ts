/** How many letters at the start and at the end of a text stood there `before`. */
function unchangedEnds(text: string, before: string) {
  const most = Math.min(text.length, before.length)
  let start = 0
  while (start < most && text[start] === before[start]) start++
  let end = 0
  while (end < most - start && text.at(-1 - end) === before.at(-1 - end)) end++
  return { start, end }
}

/**
 * What a filtered field holds once `typed` has taken the place of `before`. The filter reads all of a pasted text, and only then
 * is it cut to `maxLength`. What is added never takes away what stood there: a wrong letter is left out, as is all that comes
 * after a full text.
 */
export function keepTyped(typed: string, before: string, filter: (text: string) => string, maxLength = Infinity) {
  const kept = filter(typed)
  const { start, end } = unchangedEnds(typed, before)
  const { length } = filter(before)
  const isCut = kept.length < length || (kept.length === length && typed.startsWith(kept))
  if (start + end === before.length && isCut) return before

  // A text from before the limit may stay as long as it was.
  const excess = kept.length - Math.max(maxLength, length)
  if (excess <= 0) return kept
  const endOfNew = kept.length - unchangedEnds(kept, before).end
  return kept.slice(0, Math.max(0, endOfNew - excess)) + kept.slice(endOfNew)
}
