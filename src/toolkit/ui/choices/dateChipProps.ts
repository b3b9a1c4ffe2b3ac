export interface DateChipProps {
  label: string
  /** A day like 2026-07-05. Empty while another choice is the chosen one. */
  value: string
  onChange: (day: string) => void
}
