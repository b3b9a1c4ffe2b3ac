import { ScrollView } from 'react-native'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { AppDispatch, AppState } from '@/core/store/state'
import { tellGoingLive, tellSaved } from '@/features/sharing/tellGoingLive'
import { useAfterSave } from '@/features/sharing/useAfterSave'
import { useEndFlow } from '@/navigation/useEndFlow'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { hasEnded } from '../../rules/eventTimes'
import { askToExit } from '../askToExit'
import { askForFee } from '../askForFee'
import { isFeeSettled } from '../categoryFee'
import { saveEvent } from '../saveEvent'
import { Preview } from './Preview'

/** As it was saved: another device may have cancelled it meanwhile. */
const isToCome = (_: AppDispatch, getState: () => AppState) => {
  const { eventData, ...times } = getState().eventForm
  return eventData?.review !== 'canceled' && !hasEnded(times)
}

/** The draft as the event will read, from where it is saved. */
export default function EventReview(_: ScreenProps<'eventreview'>) {
  const dispatch = useAppDispatch()
  const endFlow = useEndFlow()
  const draft = useAppSelector((state) => state.eventForm)
  const isSettled = useAppSelector(isFeeSettled)
  const editedId = draft.eventData?.event_id

  const leave = () => {
    endFlow('usereventlist')
    tellGoingLive('Event')
  }
  const afterSave = useAfterSave({ kind: 'event', isNew: !editedId, leave })

  const [confirm, isBusy] = useSubmit(async () => {
    if (!isSettled && !(await dispatch(askForFee()))) return
    const id = await underLoader(dispatch(saveEvent()))
    if (!id) return
    if (dispatch(isToCome)) return afterSave.begin(id)
    endFlow('usereventlist')
    tellSaved('event')
  })
  const cancel = async () => {
    if (!(await askToExit(!!editedId))) return
    if (editedId) endFlow('eventdetails', { event_id: editedId })
    else endFlow('usereventlist')
  }

  const isOver = isBusy || afterSave.isSaved
  return (
    <Column fill ground="surface">
      <HeaderBar title="Event Preview" />
      <ScrollView tabIndex={0}>
        <Preview draft={draft} />
      </ScrollView>
      <BottomBar>
        <AppButton fill kind="destructive" label="CANCEL" disabled={isOver} onPress={() => void cancel()} />
        <AppButton fill label="CONFIRM" disabled={isOver} onPress={confirm} />
      </BottomBar>
      {afterSave.overlays}
    </Column>
  )
}
