/** Seven characters for a text of any length. They only have to tell apart what one person has at one time. */
export function shortFor(text: string) {
  let sum = 0x811c9dc5
  for (let place = 0; place < text.length; place++) sum = Math.imul(sum ^ text.charCodeAt(place), 0x01000193)
  return (sum >>> 0).toString(36).padStart(7, '0')
}
