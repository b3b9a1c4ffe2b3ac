import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useEndFlow } from '@/navigation/useEndFlow'
import { SuccessCard } from '@/toolkit/ui/overlays/SuccessCard'

/** What follows a save: the success card, and then the list in which the community stands. No way leads back to the form. */
export function useSuccessCard({ isEdit }: { isEdit: boolean }) {
  const [isSaved, setSaved] = useState(false)
  const [isCardShown, setCardShown] = useState(false)
  const endFlow = useEndFlow()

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
      setCardShown(true)
    },
    overlays: <SuccessCard visible={isCardShown} onClose={() => setCardShown(false)} onDone={leave} />,
  }
}
