import { colors } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { Section } from '@/toolkit/ui/layout/Section'
import { ExpandableText } from '@/toolkit/ui/text/ExpandableText'
import { Price } from '@/toolkit/ui/text/Price'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'
import { productStatus } from '../rules/productStatus'
import { isForSale, stockLeft } from '../rules/stock'
import { shownPrice } from '../rules/variants'
import type { ProductDetails } from '../types'
import { NamedValue } from './NamedValue'
import { postedText } from './pageTexts'

interface Props {
  product: ProductDetails
  /** Its attributes show without a description, too. */
  withAttributes?: boolean
}

/** What a product is: its name and price, its details and its description. */
export function About({ product, withAttributes }: Props) {
  const { name, product_status, pro_condition_name, category_name, description, attributes } = product
  const state = !isForSale(product) && productStatus.find(({ status }) => status === product_status)

  return (
    <>
      <Column gap={4} style={{ paddingBottom: 12 }}>
        <Text variant="header" lines={2} accessibilityRole="header">
          {name}
        </Text>
        <Row gap={12} wrap>
          <Price variant="display" amount={shownPrice(product)} />
          <Row gap={8}>
            {stockLeft(product) === 0 && <StatusBadge label="Out Of Stock" color={colors.error} />}
            {state && <StatusBadge label={state.name} color={state.color} />}
          </Row>
        </Row>
      </Column>

      <Section title="Details">
        <Column>
          {pro_condition_name ? <LabelValue label="Conditions:" value={pro_condition_name} /> : null}
          <LabelValue label="Category:" value={category_name} />
          <LabelValue label="Posted:" value={postedText(product)} />
        </Column>
      </Section>

      {description || (withAttributes && attributes.length) ? (
        <Section title={description ? 'Description' : undefined}>
          {description ? <ExpandableText text={description} /> : null}
          {attributes.map((attribute) => (
            <NamedValue key={attribute.name} {...attribute} />
          ))}
        </Section>
      ) : null}
    </>
  )
}
