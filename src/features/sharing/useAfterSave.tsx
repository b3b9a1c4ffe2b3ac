import { useState } from 'react'
import { settleDraft } from '@/core/store/drafts'
import { useAppDispatch } from '@/core/store/hooks'
import { SuccessCard } from '@/toolkit/ui/overlays/SuccessCard'
import type { ItemToShare } from './types'
import { useShareStep } from './useShareStep'

interface Options extends Pick<ItemToShare, 'kind' | 'isNew'> {
  /** Called once the share step has ended, in whichever way. It has to lead away from the form for good. */
  leave: () => void
}

/** What follows the save of a form: the success card and the share step. Call `begin`, and draw `overlays`. */
export function useAfterSave({ kind, isNew, leave }: Options) {
  const dispatch = useAppDispatch()
  const [savedId, setSavedId] = useState('')
  const [isCardShown, setCardShown] = useState(false)
  const share = useShareStep(leave)

  return {
    /** From now on, nothing may send the form again. */
    isSaved: savedId !== '',
    begin: (id: string) => {
      setSavedId(id)
      dispatch(settleDraft())
      setCardShown(true)
    },
    overlays: (
      <>
        <SuccessCard
          visible={isCardShown}
          onClose={() => setCardShown(false)}
          onDone={() => share.open({ kind, id: savedId, isNew })}
        />
        {share.sheet}
      </>
    ),
  }
}
