/** Downloads a picture, given as a data URL. */
export async function savePicture(uri: string, name: string): Promise<boolean> {
  const link = document.createElement('a')
  link.href = uri
  link.download = `${name}.${/^data:image\/(\w+)/.exec(uri)?.[1] ?? 'png'}`
  link.click()
  return true
}
