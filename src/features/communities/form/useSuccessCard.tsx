import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { settleDraft } from '@/core/store/drafts'
import { useAppDispatch } from '@/core/store/hooks'
import type { AppDispatch, AppState } from '@/core/store/state'
import { useEndFlow } from '@/navigation/useEndFlow'
import { SuccessCard } from '@/toolkit/ui/overlays/SuccessCard'

/** As it was saved: another device may have put it to sleep meanwhile. */
const goesLive = (_: AppDispatch, getState: () => AppState) => getState().communityForm.group === '1'

/** What follows a save: the success card, and then the list in which the community stands. No way leads back to the form. */
export function useSuccessCard({ isEdit }: { isEdit: boolean }) {
  const [isSaved, setSaved] = useState(false)
  const [isCardShown, setCardShown] = useState(false)
  const endFlow = useEndFlow()
  const dispatch = useAppDispatch()

  const leave = () => {
    toast(isEdit ? 'Community Edit successfully.' : 'Community Added successfully.', {
      type: 'success',
      duration: 5000,
    })
    endFlow(isEdit ? 'MyCommunity' : 'CommunityList')
  }

  return {
    /** From now on, nothing may send the form again. */
    isSaved,
    begin: () => {
      setSaved(true)
      dispatch(settleDraft())
      if (dispatch(goesLive)) setCardShown(true)
      else leave()
    },
    overlays: <SuccessCard visible={isCardShown} onClose={() => setCardShown(false)} onDone={leave} />,
  }
}
