/** Some phones have a comma where others have the point, and no key for that. */
const phoneHasComma = (1.5).toLocaleString().includes(',')

/** What number keys have typed, with the digits and the point that the app reads. Arabic ones have their own. */
export function plainNumerals(text: string, hasComma = phoneHasComma) {
  const digits = text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) & 15))
  if (!hasComma) return digits.replace('٫', '.')
  return (
    digits
      // Such as "1.250,50".
      .replace(/\.(?=(\d{3}\.)*\d{3},\d{0,2}\D*$)/g, '')
      .replace(/[٫,](?=\d{0,2}\D*$)/, '.')
      // There, "1.250" would look like a thousand and more.
      .replace(/^(\d+\.\d\d)\d(?=\D*$)/, '$1')
  )
}
