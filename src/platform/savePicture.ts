import { shareAsync } from 'expo-sharing'

/** Hands a picture to the phone, whose sheet offers where to keep it. Whether it was kept stays unknown: false. */
export async function savePicture(uri: string, _name: string): Promise<boolean> {
  await shareAsync(uri, { mimeType: 'image/png', UTI: 'public.png' })
  return false
}
