import { client } from '@/core/api/client'
import { ApiPhaseGenerator, feedcategoriesApi } from '@/core/api/endpoints'
import { toFormData } from '@/core/api/fields'
import type { ResponseEnvelope } from '@/core/types'
import type { UploadRecord } from './backgroundUpload'

const isAccepted = (body: string) => {
  try {
    return (JSON.parse(body) as ResponseEnvelope).status === true
  } catch {
    return false
  }
}

/**
 * Uploads the media of a record with progress, which `fetch` can't report. Resolves to whether the server accepted them,
 * and rejects without an answer. There is no timeout, since long videos take long.
 */
export async function uploadMedia(
  record: UploadRecord,
  signal: AbortSignal,
  onProgress: (percent: number) => void,
): Promise<boolean> {
  const user = client.currentUser()
  const form = await toFormData({ ...record, user_id: user?.user_id, access_token: user?.access_token })

  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    const fail = () => reject(new Error('Network Error'))
    request.open('POST', client.address + ApiPhaseGenerator(undefined, feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD))
    request.upload.onprogress = ({ loaded, total }) => {
      if (total) onProgress(Math.round((loaded * 100) / total))
    }
    request.onload = () => {
      if (request.status >= 200 && request.status < 300) resolve(isAccepted(request.responseText))
      else reject(new Error('The server could not answer. Please try again.'))
    }
    request.onerror = fail
    request.onabort = fail
    if (signal.aborted) return fail()
    signal.addEventListener('abort', () => request.abort())
    request.send(form)
  })
}
