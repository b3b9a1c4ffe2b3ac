/** "123456789" is "*****6789". */
export const maskedAccount = (number: string | null | undefined) =>
  number ? number.slice(-4).padStart(number.length, '*') : ''
