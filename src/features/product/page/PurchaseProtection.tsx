import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { configVicinora } from '@/core/config'
import { useSettings } from '@/core/store/hooks'
import { AppImages } from '@/toolkit/theme/images'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { SheetScroll } from '@/toolkit/ui/overlays/SheetScroll'
import { Text } from '@/toolkit/ui/text/Text'
import { offersShipping } from '../rules/deliveryMethods'
import { stockLeft } from '../rules/stock'
import type { ProductDetails } from '../types'

const policy = {
  '3-Day Purchase Protection':
    'Buyers can file a claim for item issues but we recommend to first request a refund from the seller for faster resolution; claims must be filed within 3 days of receiving the item.',
  'What is covered':
    '• Purchased via shipping, delivery, or Vicinora pickup points.\n• Non-delivery, damaged, incorrect, missing, or not-as-described items.',
  "What isn't covered":
    'Items that don’t fit, buyer dislikes, prohibited by Vicinora, or paid/shipped outside the app.',
  'How to file a claim':
    'Inspect the item within 3 days of received; for issues, email support with details and proof (video/screenshot) for resolution and refund.',
  'Refund request email to': configVicinora.supportEmailAddress,
}

/** The promise that comes with a product that can be shipped, and its terms. */
export function PurchaseProtection({ product }: { product: ProductDetails }) {
  const ships = offersShipping(product, useSettings())
  const [isOpen, setOpen] = useState(false)
  if (!ships || stockLeft(product) === 0) return null

  return (
    <Section>
      <Row gap={12}>
        <AppImage source={AppImages.security} bare style={styles.shield} />
        <Column fill gap={2}>
          <Text weight="bold">3-Day Purchase Protection</Text>
          <Text color="secondary">
            Items purchased through Vicinora come with a 3-day purchase protection.{' '}
            <Text variant="title" color="action" role="link" onPress={() => setOpen(true)} style={styles.link}>
              Learn more
            </Text>
          </Text>
        </Column>
      </Row>

      <BottomSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title="Purchase Protection Policy"
        action={{ label: 'Done' }}
        height="80%"
      >
        <SheetScroll tabIndex={0} contentStyle={styles.terms}>
          {Object.entries(policy).map(([heading, text]) => (
            <Column key={heading} gap={4} pad={12} ground="page" radius="card">
              <Text weight="bold">{heading}</Text>
              <Text selectable>{text}</Text>
            </Column>
          ))}
        </SheetScroll>
      </BottomSheet>
    </Section>
  )
}

const styles = StyleSheet.create({
  shield: { width: 48, height: 48 },
  link: { textDecorationLine: 'underline' },
  terms: { gap: 10 },
})
