import { Asset } from 'expo-asset'
import type { ProductRow } from '@/features/product/types'
import { constTypes } from '@/toolkit/rules/vocabulary'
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

const sample = (product_id: string, name: string, picture: Picture, price: number): ProductRow => ({
  product_id,
  user_id: '',
  name,
  price: String(price),
  quantity: '1',
  product_status: constTypes.productSetStatus.Approved,
  category_id: '',
  category_name: '',
  sub_category_id: '',
  sub_category_name: '',
  child_category_id: '',
  child_category_name: '',
  image: Asset.fromModule(sampleImages[picture]).uri,
  path_images: [],
  video_thumb: '',
  shipping: '0',
  shipping_icon: '',
  dropoff: '0',
  dropoff_location: '',
  vicinora_icon: '',
  variants: '',
  new_variants: '',
  variants_type: '',
  zipcode: '',
})

/** Fifty made-up products. */
export const productData = Array.from({ length: 8 }, (_, round) =>
  things.map(([name, picture, price]) => sample(`${name} ${round}`, name, picture, price + round)),
)
  .flat()
  .slice(0, 50)
