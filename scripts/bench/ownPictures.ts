/** The media of a copied record: at an address of its own, a picture is fetched and decoded like any other. */
export const ownPictures = (media: string, copy: number) =>
  JSON.stringify((JSON.parse(media) as string[]).map((name) => `${name}?${copy}`))
