import { Asset, requestPermissionsAsync } from 'expo-media-library'

/** Keeps a picture in the phone's gallery. False when the phone doesn't let the app do so. */
export async function savePicture(uri: string, _name: string): Promise<boolean> {
  const { granted } = await requestPermissionsAsync(true, ['photo'])
  if (granted) await Asset.create(uri)
  return granted
}
