import { shareLink } from '@/toolkit/outside/openLinks'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import type { EventSummary } from '../types'

export const ShareButton = ({ event: { event_name, sharable_link } }: { event: EventSummary }) => (
  <IconButton icon="share-3" size={24} label={`Share: ${event_name}`} onPress={() => void shareLink(sharable_link)} />
)
