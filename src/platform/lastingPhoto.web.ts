import { scaledDown } from './scaledDown'

/** In bytes. Most picked photos have half of it; many larger ones would fill the storage that the login needs. */
const largestKept = 120_000
/** At this size even a photo that is all grain stays below that. */
const safeSide = 500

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
  if (!photo) return null
  const small = photo.size > largestKept ? await scaledDown(photo, safeSide) : photo
  // What the browser can't scale can still be sent, as long as the page is open.
  return small ? asDataAddress(small) : uri
}
