import type { ReactNode, Ref } from 'react'
import type { ScrollView } from 'react-native'
import { edge } from '@/toolkit/theme/tokens'
import { SidewaysScroll } from '../layout/SidewaysScroll'

/** Chips in one row that scrolls sideways. The padding leaves room for their touch areas. */
export const ChipRow = ({ children, ref }: { children: ReactNode; ref?: Ref<ScrollView> }) => (
  <SidewaysScroll
    ref={ref}
    contentContainerStyle={{ gap: 8, paddingHorizontal: edge, paddingVertical: 2 }}
    style={{ marginVertical: -2 }}
  >
    {children}
  </SidewaysScroll>
)
