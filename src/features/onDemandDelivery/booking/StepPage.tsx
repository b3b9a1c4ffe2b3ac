import type { ReactNode } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { askToExit } from './leaveBooking'

interface Props {
  subtitle: string
  /** Adds the cross that gives the booking up. */
  hasExit?: boolean
  children: ReactNode
}

export function StepPage({ subtitle, hasExit, children }: Props) {
  const dispatch = useAppDispatch()
  const cross = hasExit && <IconButton icon="x" label="Exit" onPress={() => dispatch(askToExit)} />
  return (
    <Column fill ground="surface">
      <HeaderBar title="On Demand Delivery" hasLongTitle subtitle={subtitle} right={cross} />
      {children}
    </Column>
  )
}
