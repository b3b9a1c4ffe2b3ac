import { SellerCard } from '@/features/people/SellerCard'
import type { ProductDetails } from '../types'
import { Section } from './Section'

export const SellerSection = ({ product }: { product: ProductDetails }) => (
  <Section>
    <SellerCard page="product" seller={product.seller} itemId={product.product_id} />
  </Section>
)
