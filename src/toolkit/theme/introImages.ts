// The bundler turns a required picture into a number, which has no type of its own.
const picture = (id: number) => id

/** The slides that present the app. Written by `scripts/pictures.ts`. */
export const introImages = {
  marketplace: picture(require('../../assets/intro/marketplace.webp')),
  neighbourhood: picture(require('../../assets/intro/neighbourhood.webp')),
  posts: picture(require('../../assets/intro/posts.webp')),
}
