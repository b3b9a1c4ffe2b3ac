/** Some phones have a comma where others have the point, and no key for that. */
const phoneHasComma = (1.5).toLocaleString().includes(',')

/** What number keys have typed, with the digits and the point that the app reads. Arabic and Japanese ones have their own. */
export const plainNumerals = (text: string, hasComma = phoneHasComma) =>
  text
    .replace(/[٠-٩۰-۹０-９]/g, (digit) => String(digit.charCodeAt(0) & 15))
    .replace(hasComma ? /[٫,](?=\d{0,2}$)/ : '٫', '.')
