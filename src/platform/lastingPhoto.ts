/** An address of a picked photo that can be saved with a draft. Null if the photo can't be read any more. */
export async function lastingPhoto(uri: string): Promise<string | null> {
  const { File } = await import('expo-file-system')
  // It lies in the app's cache, which a restart leaves alone and the system empties when it needs the room.
  return new File(uri).exists ? uri : null
}
