import type { ReactNode } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { askToDiscard } from './askToDiscard'
import { CategoryBreadCrumbs } from './frame/CategoryBreadCrumbs'
import { useDraftGate } from './useDraftGate'

interface Props {
  title: string
  /** Stands left of the cross. */
  right?: ReactNode
  children: ReactNode
}

/** What the steps of the listing form share: the header with the cross that discards, and the path of categories. */
export function ListingStep({ title, right, children }: Props) {
  const hasDraft = useDraftGate()
  useDraftGuard()
  return (
    <Column fill ground="surface">
      <StepHeader title={title} right={right} />
      {hasDraft && <CategoryBreadCrumbs />}
      {hasDraft && children}
    </Column>
  )
}

function StepHeader({ title, right }: Omit<Props, 'children'>) {
  const dispatch = useAppDispatch()
  const controls = (
    <>
      {right}
      <IconButton icon="x" label="Discard listing" onPress={() => dispatch(askToDiscard('cross'))} />
    </>
  )
  return <HeaderBar title={title} hasLongTitle right={controls} />
}
