import { parseJSONList } from '../json'

interface SuggestionLine {
  text: string
  /** A small text under it. */
  tag?: string
  /** "1" when somebody pays for the line. */
  promoted?: string
  button_text?: string
  position?: string | number
}

const placeOf = ({ position }: SuggestionLine) => parseInt(String(position), 10) || 0

/** The lines that a suggestion lists, in their order. */
export const suggestionLines = (json?: string) =>
  parseJSONList<SuggestionLine>(json).sort((one, other) => placeOf(one) - placeOf(other))
