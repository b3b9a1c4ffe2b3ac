import { parseJSONList } from '@/toolkit/rules/json'

interface SuggestionLine {
  text: string
  /** A small text below. */
  tag?: string
  /** "1" if the line is an ad. */
  promoted?: string
  button_text?: string
  position?: string | number
}

const positionOf = ({ position }: SuggestionLine) => parseInt(String(position), 10) || 0

/** The lines of a suggestion, sorted by position. */
export const suggestionLines = (json?: string) =>
  parseJSONList<SuggestionLine>(json).sort((a, b) => positionOf(a) - positionOf(b))
