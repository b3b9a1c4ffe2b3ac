import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useShareStep } from '@/features/sharing/useShareStep'
import { useEndFlow } from '@/navigation/useEndFlow'

export const tellPostGoingLive = () => toast('Your post will go live shortly!', { type: 'success', duration: 5000 })

/** The share step that follows a save. Whichever way it ends, the form is left: its post has been sent. */
export function useSharingAfterSave({ isNew, communityId }: { isNew: boolean; communityId?: string }) {
  const navigation = useNavigation()
  const endFlow = useEndFlow()
  const [isOpen, setOpen] = useState(false)
  const step = useShareStep({
    onShared: () => {
      navigation.goBack()
      tellPostGoingLive()
    },
    onNothingChosen: () => {
      endFlow()
      tellPostGoingLive()
    },
    onSkip: () => {
      endFlow('FeedListScreen')
      tellPostGoingLive()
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
