import { SellerCard } from '@/features/people/SellerCard'
import { Section } from '@/toolkit/ui/layout/Section'
import type { ProductDetails } from '../types'

export const SellerSection = ({ product }: { product: ProductDetails }) => (
  <Section>
    <SellerCard page="product" seller={product.seller} itemId={product.product_id} />
  </Section>
)
