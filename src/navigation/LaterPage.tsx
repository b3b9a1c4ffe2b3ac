import type { ReactNode } from 'react'
import { Column } from '@/toolkit/components/Box'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { StateNote } from '@/toolkit/components/StateNote'

interface Props {
  title: string
  /** There is nothing to go back to. */
  isTabHome?: boolean
  /** What of the page is there already. */
  children?: ReactNode
}

/** Stands in for a screen that isn't built yet, and says so. */
export const LaterPage = ({ title, isTabHome, children }: Props) => (
  <Column fill ground="surface">
    <HeaderBar title={title} onBack={isTabHome ? null : undefined} />
    {children}
    <StateNote kind="empty" text="This page isn't ready yet. It comes with a later version of Vicinora." />
  </Column>
)
