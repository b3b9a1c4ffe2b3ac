import { useNavigation } from '@react-navigation/native'
import { toast } from '@/core/signals/overlays'
import { settleDraft } from '@/core/store/drafts'
import { useAppDispatch } from '@/core/store/hooks'
import { useShareStep } from '@/features/sharing/useShareStep'
import { useEndFlow } from '@/navigation/useEndFlow'

export const tellPostGoingLive = () => toast('Your post will go live shortly!', { type: 'success', duration: 5000 })

/** The share step that follows a save. Whichever way it ends, the form is left: its post has been sent. */
export function useSharingAfterSave({ isNew }: { isNew: boolean }) {
  const navigation = useNavigation()
  const endFlow = useEndFlow()
  const dispatch = useAppDispatch()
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
    sheet: step.sheet,
    open: (id: string) => {
      dispatch(settleDraft())
      step.open({ kind: 'post', id, isNew })
    },
  }
}
