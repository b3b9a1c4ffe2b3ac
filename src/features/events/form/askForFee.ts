import type { AppThunk } from '@/core/store/state'
import { payForExtra } from '@/features/boost/payForExtra'
import { categoryFee } from './categoryFee'
import { changeEvent } from './eventFormSlice'

/** Asks how the draft's fee is to be paid, if it has one. False if the person has gone back instead. */
export const askForFee = (): AppThunk<boolean> => async (dispatch, getState) => {
  const fee = categoryFee(getState())
  const means = fee && (await payForExtra({ kind: 'category', ...fee }))
  if (fee && !means) return false
  dispatch(changeEvent({ means: means || null }))
  return true
}
