import { Asset } from 'expo-asset'
import { productSetStatus } from '@/features/product/rules/productStatus'
import type { Product } from '@/features/product/types'
import { sampleImages } from '@/toolkit/theme/sampleImages'

type Picture = keyof typeof sampleImages

const things: [name: string, picture: Picture, price: number][] = [
  ['Family car', 'car', 8400],
  ['Handsfree', 'handsfree', 24],
  ['Mobile phone', 'mobile', 180],
  ['Smart watch', 'watch', 95],
  ['Television', 'tv', 320],
  ['Leather bag', 'bag', 60],
  ['Wallet', 'wallet', 18],
]

const sample = (product_id: string, name: string, picture: Picture, price: number): Product => ({
  product_id,
  user_id: '',
  name,
  price: String(price),
  quantity: '1',
  product_status: productSetStatus.Approved,
  variants: [],
  media: [{ uri: Asset.fromModule(sampleImages[picture]).uri, video: false }],
})

/** Fifty made-up products. */
export const productData = Array.from({ length: 8 }, (_, round) =>
  things.map(([name, picture, price]) => sample(`${name} ${round}`, name, picture, price + round)),
)
  .flat()
  .slice(0, 50)
