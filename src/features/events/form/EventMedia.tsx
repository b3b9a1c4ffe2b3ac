import type { FormField } from '@/toolkit/forms/useForm'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import type { MediaItem } from '@/toolkit/upload/types'

const most = 5

/** The server puts new media behind those that a stored event keeps, so an edit shows them there. */
export const EventMedia = ({ isNew, ...field }: FormField<MediaItem[]> & { isNew: boolean }) => (
  <MediaField variant="smallStrip" max={most} videosBelow={most} newFirst={isNew} {...field} />
)
