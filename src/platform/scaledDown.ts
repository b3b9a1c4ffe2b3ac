const quality = 0.35

/** In the browser: a photo as a small JPEG, no longer than `longestSide`. Null if the browser can't read its format. */
export async function scaledDown(file: Blob, longestSide: number): Promise<Blob | null> {
  const photo = await createImageBitmap(file).catch(() => null)
  if (!photo) return null
  const scale = Math.min(1, longestSide / Math.max(photo.width, photo.height))
  const canvas = new OffscreenCanvas(Math.round(photo.width * scale), Math.round(photo.height * scale))
  const context = canvas.getContext('2d')
  if (context) {
    // JPEG has no transparency.
    context.fillStyle = 'white'
    context.fillRect(0, 0, canvas.width, canvas.height)
    context.drawImage(photo, 0, 0, canvas.width, canvas.height)
  }
  return canvas.convertToBlob({ type: 'image/jpeg', quality })
}
