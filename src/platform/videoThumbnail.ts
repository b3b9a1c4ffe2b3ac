import { getThumbnailAsync } from 'expo-video-thumbnails'

/** A still of a video at a moment, in milliseconds; null when the phone can't read it. */
export async function videoThumbnail(uri: string, time = 0): Promise<string | null> {
  try {
    return (await getThumbnailAsync(uri, { time, quality: 0.5 })).uri
  } catch {
    return null
  }
}
