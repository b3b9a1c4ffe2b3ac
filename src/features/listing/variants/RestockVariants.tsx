import { useState } from 'react'
import { alert } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { changeStatus } from '@/features/product/changeStatus'
import { productSetStatus } from '@/features/product/rules/productStatus'
import type { Product } from '@/features/product/types'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ModalContainer } from '@/toolkit/ui/overlays/ModalContainer'
import { SelectVariants } from './SelectVariants'
import { combinationsOf, sheetOf } from './variantSheet'

const { MarkedAvailable } = productSetStatus

/** Marks a product with combinations available again, with a new price and stock for each. It leaves the draft alone. */
export default function RestockVariants({ product, onClosed }: { product: Product; onClosed: () => void }) {
  const dispatch = useAppDispatch()
  const [sheet, setSheet] = useState(() => sheetOf(product.variants))
  const [isOpen, setOpen] = useState(true)

  const [save, isSaving] = useSubmit(async () => {
    const { ok } = await dispatch(changeStatus(product.product_id, MarkedAvailable, combinationsOf(sheet)))
    if (ok) setOpen(false)
  })
  const askToClose = () =>
    alert('Are you sure you want to close variants ?', 'You will lose all your progress.', [
      { text: 'Yes', onClick: () => setOpen(false) },
      { text: 'No' },
    ])

  return (
    <ModalContainer label="Variants" visible={isOpen} onClose={askToClose} onClosed={onClosed}>
      <HeaderBar
        title="Variation Price & Qty"
        hasLongTitle
        hasBack={false}
        right={<IconButton icon="x" label="Close" onPress={askToClose} />}
      />
      <SelectVariants sheet={sheet} setSheet={setSheet} onConfirm={save} busy={isSaving} hasFixedRows />
    </ModalContainer>
  )
}
