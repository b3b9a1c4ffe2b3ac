import { toast } from '@/core/signals/overlays'

/** For what has to wait until media that were chosen earlier have arrived. */
export const tellUploading = () =>
  toast('Previous listing uploading. Please wait...', { type: 'success', duration: 7000 })
