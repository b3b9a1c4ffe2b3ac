import { useState } from 'react'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { payForExtra } from '@/features/boost/payForExtra'
import { availableAgain, changeStatus } from '@/features/product/changeStatus'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { refusals } from '@/features/product/rules/refusals'
import type { ProductRecord } from '@/features/product/types'
import { useShareStep } from '@/features/sharing/useShareStep'
import { useEndFlow } from '@/navigation/useEndFlow'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { SuccessCard } from '@/toolkit/ui/overlays/SuccessCard'
import { categoryFee } from './submission/categoryFee'
import { saveListing } from './submission/saveListing'

/**
 * Ends the listing form from any of its steps: the category's fee, the save, the upload, the success card, sharing and
 * the congratulations. Call `submit` once the step's own rules hold, and draw `overlays` in the screen.
 */
export function useListingSubmission() {
  const dispatch = useAppDispatch()
  const endFlow = useEndFlow()
  const [saved, setSaved] = useState<{ record: ProductRecord; isNew: boolean }>()
  const [isCardShown, setCardShown] = useState(false)

  const [submit, isSaving] = useSubmit(async () => {
    if (saved) return
    const [fee, edited] = dispatch((_, getState) => {
      return [categoryFee(getState()), getState().addProduct.edit_product_data] as const
    })
    const means = fee ? await payForExtra({ kind: 'category', ...fee }) : undefined
    if (fee && !means) return
    const save = () => underLoader(dispatch(saveListing(means)))
    let outcome = await save()
    // Somebody has bought the last piece meanwhile. The menu that could mark it available lies below the form.
    const isSold = edited && outcome.message === refusals.editingSold.text
    if (isSold && (await askToConfirm(...availableAgain, ['Yes', 'No']))) {
      const { ok } = await underLoader(dispatch(changeStatus(edited.product_id, productSetStatus.MarkedAvailable)))
      if (ok) outcome = await save()
    }
    const { ok, data: record } = outcome
    if (!ok || !record) return
    setSaved({ record, isNew: !edited })
    setCardShown(true)
  })

  const leave = ({ id }: { id: string }) => {
    const params = { product_id: id, shareLink: saved?.record.sharable_link ?? undefined }
    endFlow('congratulationScreen', params)
  }
  const share = useShareStep(leave)

  const overlays = saved && (
    <>
      <SuccessCard
        visible={isCardShown}
        onClose={() => setCardShown(false)}
        onDone={() => share.open({ kind: 'product', id: saved.record.product_id, isNew: saved.isNew })}
      />
      {share.sheet}
    </>
  )
  return { submit, isBusy: isSaving || !!saved, overlays }
}
