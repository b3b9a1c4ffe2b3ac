import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { isEditing } from './addProductSlice'
import { askToDiscard } from './askToDiscard'

interface Props {
  /** Without it there is no "Preview". */
  onPreview?: () => void
  onSubmit: () => void
  disabled: boolean
}

/** The buttons of a step from which the listing can be saved. */
export function SubmitBar({ onPreview, onSubmit, disabled }: Props) {
  const dispatch = useAppDispatch()
  const isEdit = useAppSelector(isEditing)
  return (
    <BottomBar gap={8}>
      <AppButton
        fill
        kind="secondary"
        label="Cancel"
        disabled={disabled}
        onPress={() => dispatch(askToDiscard('cancel'))}
      />
      {onPreview && <AppButton fill kind="secondary" label="Preview" disabled={disabled} onPress={onPreview} />}
      <AppButton fill label={isEdit ? 'Save' : 'Post Ad'} disabled={disabled} onPress={onSubmit} />
    </BottomBar>
  )
}
