import { ScrollView, StyleSheet, View } from 'react-native'
import type { Product } from '@/features/product/types'
import type { ScreenProps } from '@/navigation/routes'
import { colors } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { ProductTile } from '../../ProductTile'
import { productData } from './productData'
import { SampleHeader } from './SampleHeader'

/** Shows the layout of product sections with made-up products. */
export default function SampleProducts(_: ScreenProps<'ProductList'>) {
  return (
    <Column fill ground="surface">
      <SampleHeader />
      <ScrollView contentContainerStyle={styles.sections}>
        <Section title="Handmade Product" products={productData} />
        <Section title="Similar Product" products={productData.slice(0, 4)} />
      </ScrollView>
    </Column>
  )
}

const Section = ({ title, products }: { title: string; products: Product[] }) => (
  <Column gap={12}>
    <Row gap={12} padX={8}>
      <Heading>{title}</Heading>
      <View style={styles.rule} />
    </Row>
    <Row wrap gap={6} align="start">
      {products.map((product) => (
        <View key={product.product_id} style={styles.cell}>
          <ProductTile product={product} />
        </View>
      ))}
    </Row>
    <Row justify="center">
      <AppButton kind="secondary" label="View All" />
    </Row>
  </Column>
)

const styles = StyleSheet.create({
  sections: { padding: 8, gap: 24 },
  rule: { flex: 1, height: 1, backgroundColor: colors.hairline },
  cell: { flexBasis: '45%', flexGrow: 1 },
})
