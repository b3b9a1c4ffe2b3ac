import { colors } from '@/toolkit/theme/tokens'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'

/** Marks a purchase that was given back. */
export const Canceled = () => <StatusBadge label="Canceled" color={colors.error} />
