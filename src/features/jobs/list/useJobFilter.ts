import { useState } from 'react'
import { allJobs, toggleFilter } from '../rules/filters'

const all: readonly string[] = [allJobs]

export type JobFilter = ReturnType<typeof useJobFilter>

/** The filters of a job list. The strip's chips apply at once, those of the sheet once it closes. */
export function useJobFilter(onApplied?: () => void) {
  const [selected, setSelected] = useState(all)
  /** What the rows are filtered by. Null until something has been chosen. */
  const [applied, setApplied] = useState<readonly string[] | null>(null)
  const apply = (codes: readonly string[] | null) => {
    setApplied(codes)
    onApplied?.()
  }

  return {
    selected,
    applied,
    choose: (code: string) => setSelected(toggleFilter(selected, code)),
    chooseAndApply: (code: string) => {
      const next = toggleFilter(selected, code)
      setSelected(next)
      apply(next)
    },
    apply: () => apply(selected),
    /** For a sheet that is left without a word: chips and rows have to agree. */
    applyChanges: () => {
      if (String(selected) !== String(applied ?? all)) apply(selected)
    },
    reset: () => {
      setSelected(all)
      apply(null)
    },
  }
}
