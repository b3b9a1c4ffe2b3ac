import { getThumbnailAsync } from 'expo-video-thumbnails'

/** The first image of a video. Null if the phone can't read the video. */
export async function videoThumbnail(uri: string): Promise<string | null> {
  try {
    return (await getThumbnailAsync(uri, { quality: 0.5 })).uri
  } catch {
    return null
  }
}
