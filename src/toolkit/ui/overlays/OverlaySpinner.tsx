import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { Column } from '../layout/Box'
import { Spinner } from '../states/Spinner'

/** Covers its content with a spinner and blocks touches while `busy`. */
export const OverlaySpinner = ({ busy, children }: { busy: boolean; children: ReactNode }) => (
  <Column fill>
    {children}
    {busy && (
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
