import { Asset, requestPermissionsAsync } from 'expo-media-library'

/** Saves a picture to the phone's gallery. Resolves with false if the user denies access. */
export async function savePicture(uri: string, _name: string): Promise<boolean> {
  const { granted } = await requestPermissionsAsync(true, ['photo'])
  if (granted) await Asset.create(uri)
  return granted
}
