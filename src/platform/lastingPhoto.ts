/** An address of a picked photo that can be saved with a draft. Null if the photo can't be read any more. */
export async function lastingPhoto(uri: string): Promise<string | null> {
  const { File, Paths } = await import('expo-file-system')
  // It lies in the app's cache, which a restart leaves alone and the system empties when it needs the room.
  if (new File(uri).exists) return uri
  // An iPhone moves all that an app keeps when it updates the app.
  const place = uri.split('/Library/Caches/')[1]
  const moved = place && new File(Paths.cache, place)
  return moved && moved.exists ? moved.uri : null
}
