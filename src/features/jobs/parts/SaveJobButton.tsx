import type { ViewStyle } from 'react-native'
import { useMark } from '@/core/store/useMark'
import { useSaveButton } from '@/toolkit/screens/useSaveButton'
import { colors, radii, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Icon } from '@/toolkit/ui/text/Icon'
import { jobKind } from '../jobKind'
import { setJobSaved } from '../requests'
import type { Job } from '../types'

const size = 32

interface Props {
  job: Job
  /** Tells screen readers which job it saves, where a list has the same button in each row. */
  about?: string
}

/** The bookmark of a job. It changes in all lists and on the job's page at once. */
export function SaveJobButton({ job: { id, saved }, about }: Props) {
  const setSaved = useMark(jobKind, id, 'saved', (on) => setJobSaved(id, on))
  const { filled, ...button } = useSaveButton(saved, setSaved, { about })
  return (
    <Touch
      {...button}
      hitSlop={(touchSize - size) / 2}
      style={[square, filled && { borderColor: colors.chosen, backgroundColor: colors.chosen }]}
    >
      <Icon name="bookmark" filled={filled} size={18} color={filled ? 'action' : 'text'} />
    </Touch>
  )
}

const square: ViewStyle = {
  width: size,
  height: size,
  alignItems: 'center',
  justifyContent: 'center',
  borderWidth: 1,
  borderRadius: radii.field,
  borderColor: colors.text,
}
