import { openVideo } from './openVideo'

/** The first image of a video. Null if the browser can't read the video. */
export async function videoThumbnail(uri: string): Promise<string | null> {
  const video = await openVideo(uri)
  if (!video) return null
  const canvas = document.createElement('canvas')
  canvas.width = video.videoWidth
  canvas.height = video.videoHeight
  canvas.getContext('2d')?.drawImage(video, 0, 0)
  const still = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.5))
  return still && URL.createObjectURL(still)
}
