import { toast } from '@/core/signals/overlays'
import { useAppSelector } from '@/core/store/hooks'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'

/** Opens a form for a new record, unless the person is a guest or media of the last record are still uploading. */
export function useStartCreating() {
  const requireLogin = useRequireLogin()
  const isUploading = useAppSelector((state) => state.backgroundUpload.isUploading)

  return (open: () => void) =>
    requireLogin(() => {
      if (isUploading) toast('Previous listing uploading. Please wait...', { type: 'success', duration: 7000 })
      else open()
    })
}
