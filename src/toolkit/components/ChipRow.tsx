import type { ReactNode } from 'react'
import { edge } from '../theme'
import { SidewaysScroll } from './SidewaysScroll'

/** Chips in one row that runs off the right edge. */
export const ChipRow = ({ children }: { children: ReactNode }) => (
  <SidewaysScroll contentContainerStyle={{ gap: 8, paddingHorizontal: edge }}>{children}</SidewaysScroll>
)
