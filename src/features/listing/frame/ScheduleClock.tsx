import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { ScheduleField } from '@/toolkit/ui/fields/ScheduleField'
import { changeDraft, isEditing } from '../addProductSlice'

/** The draft's schedule, for the header of a step. */
export function ScheduleClock() {
  const dispatch = useAppDispatch()
  const schedule = useAppSelector((state) => state.addProduct.schedule)
  const isEdit = useAppSelector(isEditing)
  return (
    <ScheduleField value={schedule} onChange={(next) => dispatch(changeDraft({ schedule: next }))} isEdit={isEdit} />
  )
}
