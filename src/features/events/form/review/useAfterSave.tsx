import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { useShareStep } from '@/features/sharing/useShareStep'
import { RootNavigation } from '@/navigation/RootNavigation'
import { SuccessCard } from '@/toolkit/ui/overlays/SuccessCard'
import { tellGoingLive } from '../../tellGoingLive'
import { resetData } from '../eventFormSlice'

/** What follows a save: the success card, sharing, and the user's own events. There is no way back to the form. */
export function useAfterSave({ isNew }: { isNew: boolean }) {
  const dispatch = useAppDispatch()
  const [savedId, setSavedId] = useState('')
  const [isCardShown, setCardShown] = useState(false)

  const leave = () => {
    RootNavigation.popToTabs()
    RootNavigation.navigate('usereventlist')
    resetData(dispatch)
    tellGoingLive()
  }
  const share = useShareStep({ onShared: leave, onNothingChosen: leave, onSkip: leave, onBack: leave })

  return {
    isSaved: savedId !== '',
    begin: (id: string) => {
      setSavedId(id)
      setCardShown(true)
    },
    overlays: (
      <>
        <SuccessCard
          visible={isCardShown}
          onClose={() => setCardShown(false)}
          onDone={() => share.open({ kind: 'event', id: savedId, isNew })}
        />
        {share.sheet}
      </>
    ),
  }
}
