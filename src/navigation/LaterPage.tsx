import type { ReactNode } from 'react'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { StateNote } from '@/toolkit/ui/states/StateNote'

interface Props {
  title: string
  /** Hides the back button. */
  isTabHome?: boolean
  /** For the header. */
  right?: ReactNode
  /** The parts of the page that already exist. */
  children?: ReactNode
}

/** A placeholder for a screen that doesn't exist yet. */
export const LaterPage = ({ title, isTabHome, right, children }: Props) => (
  <Column fill ground="surface">
    <HeaderBar title={title} hasBack={!isTabHome} right={right} />
    {children}
    <StateNote kind="empty" text="This page isn't ready yet. It comes with a later version of Vicinora." />
  </Column>
)
