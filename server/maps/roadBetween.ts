import { distanceMiles, type Position } from './zipcodes'

const metresPerMile = 1609.344
/** Roads wind: they are about a third longer than the line between their ends. */
const roadFactor = 1.3

export function roadBetween(from: Position, to: Position) {
  const miles = distanceMiles(from, to) * roadFactor
  return { miles, metres: Math.round(miles * metresPerMile) }
}
