import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useShareStep } from '@/features/sharing/useShareStep'
import { RootNavigation } from '@/navigation/RootNavigation'

export const tellGoingLive = () => toast('Your post will go live shortly!', { type: 'success', duration: 5000 })

/** The share step that follows a save. Whichever way it ends, the form is left: its post has been sent. */
export function useSharingAfterSave({ isNew, communityId }: { isNew: boolean; communityId?: string }) {
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(false)
  const step = useShareStep({
    onShared: () => {
      navigation.goBack()
      tellGoingLive()
    },
    onNothingChosen: () => {
      RootNavigation.endFlow()
      tellGoingLive()
    },
    onSkip: () => {
      RootNavigation.endFlow('FeedListScreen')
      tellGoingLive()
    },
    onBack: () => navigation.goBack(),
  })
  return {
    isOpen,
    sheet: step.sheet,
    open: (id: string) => {
      setOpen(true)
      step.open({ kind: 'post', id, isNew, communityId })
    },
  }
}
