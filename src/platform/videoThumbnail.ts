import { getThumbnailAsync } from 'expo-video-thumbnails'

/** A still image of a video at `time` milliseconds. Null if the phone can't read the video. */
export async function videoThumbnail(uri: string, time = 0): Promise<string | null> {
  try {
    return (await getThumbnailAsync(uri, { time, quality: 0.5 })).uri
  } catch {
    return null
  }
}
