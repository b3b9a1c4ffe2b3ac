import { useState } from 'react'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { payForExtra } from '@/features/boost/payForExtra'
import { availableAgain, changeStatus } from '@/features/product/changeStatus'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { refusals } from '@/features/product/rules/refusals'
import { useAfterSave } from '@/features/sharing/useAfterSave'
import { useEndFlow } from '@/navigation/useEndFlow'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { categoryFee } from './submission/categoryFee'
import { saveListing } from './submission/saveListing'
import type { SavedProduct } from './types'

/**
 * Ends the listing form from any of its steps: the category's fee, the save, the upload, the success card, sharing and
 * the congratulations. Call `submit` once the step's own rules hold, and draw `overlays` in the screen.
 */
export function useListingSubmission() {
  const dispatch = useAppDispatch()
  const endFlow = useEndFlow()
  const [saved, setSaved] = useState<SavedProduct>()
  const isNew = useAppSelector(({ addProduct }) => !addProduct.edit_product_data)
  const communityId = useAppSelector(({ window }) => window.begunIn)
  const leave = () => {
    if (!saved) return
    const { product_id, sharable_link: shareLink } = saved
    endFlow('congratulationScreen', { product_id, shareLink, communityId })
  }
  const afterSave = useAfterSave({ kind: 'product', isNew, leave })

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
    const { ok, data } = outcome
    if (!ok || !data) return
    setSaved({ sharable_link: edited?.sharable_link, ...data })
    afterSave.begin(data.product_id)
  })

  return { submit, isBusy: isSaving || afterSave.isSaved, overlays: afterSave.overlays }
}
