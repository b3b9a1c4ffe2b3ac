import { File, Paths } from 'expo-file-system'
import { trim } from 'react-native-video-trim'

/**
 * The address of a video as MP4, which all platforms play. Camera and gallery deliver a QuickTime film: a cut
 * that leaves nothing out copies its streams unchanged. If that fails, the film stays as it is.
 */
export async function videoAsMp4(uri: string, milliseconds: number) {
  if (!/\.mov$/i.test(uri)) return uri
  try {
    const { outputPath } = await trim(uri, { startTime: 0, endTime: milliseconds + 1000, outputExt: 'mp4' })
    // It lies among the app's documents, which stay for good. The phone empties the cache, where all else is that was picked.
    const film = new File(outputPath)
    await film.move(Paths.cache)
    new File(uri).delete()
    return film.uri
  } catch {
    return uri
  }
}
