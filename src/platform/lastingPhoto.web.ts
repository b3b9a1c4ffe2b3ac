/** In bytes. A picked photo is scaled down to about half of it; larger ones would fill the storage that the login needs. */
const largestKept = 120_000

const asDataAddress = (photo: Blob) =>
  new Promise<string | null>((resolve) => {
    const reader = new FileReader()
    reader.onloadend = () => resolve(reader.result as string | null)
    reader.readAsDataURL(photo)
  })

/** The address of a picked photo ends with its page, so the one that can be saved holds the photo itself. */
export async function lastingPhoto(uri: string): Promise<string | null> {
  if (uri.startsWith('data:')) return uri
  const photo = await fetch(uri).then(
    (response) => response.blob(),
    () => null,
  )
  return photo && (photo.size > largestKept ? uri : asDataAddress(photo))
}
