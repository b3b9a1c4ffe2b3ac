import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { Column } from './Box'
import { Spinner } from './Spinner'

/** Covers its content while something is under way, so that it can't be touched. */
export const OverlaySpinner = ({ isLoading, children }: { isLoading: boolean; children: ReactNode }) => (
  <Column fill>
    {children}
    {isLoading && (
      <Column
        align="center"
        justify="center"
        style={[StyleSheet.absoluteFill, { backgroundColor: 'rgba(255, 255, 255, 0.5)' }]}
      >
        <Spinner size="large" />
      </Column>
    )}
  </Column>
)
