import type { ReactNode } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { confirmLeavingCheckout } from '@/features/purchase/confirmLeavingCheckout'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'

/** The arrow goes one step back and keeps the draft. The cross gives the purchase up. */
export function StepPage({ subtitle, children }: { subtitle?: string; children: ReactNode }) {
  const dispatch = useAppDispatch()
  const cross = <IconButton icon="x" label="Exit" onPress={() => dispatch(confirmLeavingCheckout())} />
  return (
    <Column fill ground="surface">
      <HeaderBar title="Delivery" subtitle={subtitle} right={cross} />
      {children}
    </Column>
  )
}
