import type { ReactNode, Ref } from 'react'
import type { ScrollView } from 'react-native'
import { edge } from '../theme'
import { SidewaysScroll } from './SidewaysScroll'

/** Chips in one row that runs off the right edge. Nothing outside it can be touched: it is as high as a finger needs. */
export const ChipRow = ({ children, ref }: { children: ReactNode; ref?: Ref<ScrollView> }) => (
  <SidewaysScroll
    ref={ref}
    contentContainerStyle={{ gap: 8, paddingHorizontal: edge, paddingVertical: 2 }}
    style={{ marginVertical: -2 }}
  >
    {children}
  </SidewaysScroll>
)
