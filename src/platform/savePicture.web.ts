/** Downloads a picture. */
export async function savePicture(uri: string, name: string): Promise<boolean> {
  const link = document.createElement('a')
  link.href = uri
  link.download = `${name}.png`
  link.click()
  return true
}
