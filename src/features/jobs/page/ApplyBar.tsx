import type { ViewStyle } from 'react-native'
import { copyText, openPhone, openWebLink } from '@/toolkit/outside/openLinks'
import { colors, radii } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Icon } from '@/toolkit/ui/text/Icon'
import { applyBar, type WayToApply } from '../rules/applyBar'
import type { JobDetails } from '../types'

const roundButtons = {
  phone: { icon: 'phone', label: 'Call to apply' },
  email: { icon: 'mail', label: 'Email to apply' },
} as const

/** The ways to apply that the job names, at the foot of its page. */
export function ApplyBar({ job }: { job: JobDetails }) {
  const bar = applyBar(job)
  if (!bar) return null

  const ways: Record<WayToApply, () => Promise<void>> = {
    website: () => openWebLink(job.website),
    phone: () => openPhone(job.phone),
    email: () => copyText(job.email, `Email copied - ${job.email}`),
  }
  return (
    <BottomBar>
      <AppButton fill label={bar.label} onPress={() => void ways[bar.way]()} />
      {bar.others.map((way) => (
        <Touch key={way} label={roundButtons[way].label} hitSlop={2} onPress={() => void ways[way]()} style={round}>
          <Icon name={roundButtons[way].icon} size={20} />
        </Touch>
      ))}
    </BottomBar>
  )
}

const round: ViewStyle = {
  width: 40,
  height: 40,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: radii.full,
  borderWidth: 1,
  borderColor: colors.text,
}
