import type { ViewStyle } from 'react-native'
import { useMark } from '@/core/store/useMark'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { colors, radii, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Icon } from '@/toolkit/ui/text/Icon'
import { jobs } from '../jobs'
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
  const requireLogin = useRequireLogin()
  const setSaved = useMark(jobs, id, 'saved', (on) => setJobSaved(id, on))
  return (
    <Touch
      label={[saved ? 'Remove from saved' : 'Save', about].filter(Boolean).join(': ')}
      hitSlop={(touchSize - size) / 2}
      onPress={() => requireLogin(() => setSaved(!saved))}
      style={[square, saved && { borderColor: colors.chosen, backgroundColor: colors.chosen }]}
    >
      <Icon name="bookmark" filled={saved} size={18} color={saved ? 'action' : 'text'} />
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
