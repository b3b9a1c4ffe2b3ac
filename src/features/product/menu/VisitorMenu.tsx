import { useState } from 'react'
import { RoundButton } from '@/toolkit/ui/buttons/RoundButton'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import type { ProductDetails } from '../types'
import { ReportProduct } from './ReportProduct'

/** The menu of somebody else's listing, for people who are logged in. */
export function VisitorMenu({ product }: { product: ProductDetails }) {
  const [isOpen, setOpen] = useState(false)
  const [isReporting, setReporting] = useState(false)

  return (
    <>
      <RoundButton icon="dots-vertical" label="Listing options" onPress={() => setOpen(true)} />
      <ActionSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        actions={[{ label: 'Report Product', icon: 'flag', onPress: () => setReporting(true) }]}
      />
      {isReporting && <ReportProduct product={product} onClosed={() => setReporting(false)} />}
    </>
  )
}
