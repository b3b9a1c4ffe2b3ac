// The bundler turns a required picture into a number, which has no type of its own.
const picture = (id: number) => id

/** What sample records show. Written by `scripts/pictures.ts`. */
export const sampleImages = {
  car: picture(require('../../assets/samples/car.webp')),
  handsfree: picture(require('../../assets/samples/handsfree.webp')),
  mobile: picture(require('../../assets/samples/mobile.webp')),
  watch: picture(require('../../assets/samples/watch.webp')),
  tv: picture(require('../../assets/samples/tv.webp')),
  bag: picture(require('../../assets/samples/bag.webp')),
  wallet: picture(require('../../assets/samples/wallet.webp')),
}
