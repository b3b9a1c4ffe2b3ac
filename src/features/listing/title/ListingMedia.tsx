import type { FieldError } from '@/toolkit/ui/fields/Field'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { useDraftField } from '../frame/useDraftField'

/** The draft's photos and videos. */
export function ListingMedia({ error }: { error?: FieldError }) {
  const media = useDraftField('uploadImage')
  return (
    <MediaField
      {...media}
      error={error}
      max={8}
      videosBelow={5}
      advice="Uploading more photos increases your chance of closing a deal"
    />
  )
}
