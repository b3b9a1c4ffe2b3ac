import { useAppSelector } from '@/core/store/hooks'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { tellUploading } from '@/toolkit/upload/tellUploading'

/**
 * Opens a form for a new record, unless media of the last one are still uploading. A guest gets the login, with these
 * parameters.
 */
export function useStartCreating(login?: Parameters<typeof useRequireLogin>[0]) {
  const requireLogin = useRequireLogin(login)
  const isUploading = useAppSelector((state) => state.backgroundUpload.isUploading)

  return (open: () => void) =>
    requireLogin(() => {
      if (isUploading) tellUploading()
      else open()
    })
}
