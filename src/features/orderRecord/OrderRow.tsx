import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { ProductThumb } from '@/features/product/ProductThumb'
import { dateTimeNewFormat } from '@/toolkit/rules/dates'
import type { Media } from '@/toolkit/rules/media'
import type { StatusRow } from '@/toolkit/rules/statusRow'
import type { IconName } from '@/toolkit/theme/icons'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'
import { Icon } from '@/toolkit/ui/text/Icon'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  /** A time of the server. */
  createdAt: string | undefined
  title: string
  /** `mediaOf` the row. */
  media: readonly Media[]
  /** As it is shown behind the dollar sign. An empty one shows a dash; left out, there is no such line. */
  amount?: string
  /** A line under the amount: the order's number, or a listing's views. `label` is for screen readers. */
  facts?: { text: string; icon?: IconName; label?: string }[]
  /** `statusRow` of the record's code. */
  status: StatusRow | undefined
  onPress: () => void
  /** A small control beside the status. */
  corner?: ReactNode
  /** Buttons at the foot of the card. */
  children?: ReactNode
}

const pictureSize = 120

/** A purchase, a sale, an offer or a listing, in a `List` of cards. */
export function OrderRow({ createdAt, title, media, amount, facts = [], status, onPress, corner, children }: Props) {
  const price = amount === undefined ? '' : `$ ${amount || '-'}`
  const label = [title, price, ...facts.map(({ text, label = text }) => label), status?.name].filter(Boolean).join(', ')

  return (
    <Card gap={12}>
      <Touch label={label} onPress={onPress}>
        <Row gap={12} align="stretch">
          <ProductThumb media={media} size={pictureSize} />
          <Column fill gap={4} justify="between">
            <Column gap={2}>
              <Text variant="note" color="secondary">
                {dateTimeNewFormat(createdAt) || '-'}
              </Text>
              <Text weight="bold" lines={1}>
                {title}
              </Text>
              {price ? <Text style={styles.figures}>{price}</Text> : null}
              <Row gap={12}>
                {facts.map(({ text, icon }) => (
                  <Row key={text} gap={4}>
                    {icon && <Icon name={icon} size={14} color="secondary" />}
                    <Text variant="note" color="secondary">
                      {text}
                    </Text>
                  </Row>
                ))}
              </Row>
            </Column>
            {status && <StatusBadge label={status.name} color={status.color} />}
          </Column>
        </Row>
      </Touch>
      {corner && <Row style={styles.corner}>{corner}</Row>}
      {children}
    </Card>
  )
}

/** What a list of these rows shows while it loads. */
export const orderRowSkeleton = <SkeletonCards rows={4} pictureSize={pictureSize} />

const styles = StyleSheet.create({
  figures: { fontVariant: ['tabular-nums'] },
  // It lies over the row instead of in it: screen readers don't find a button inside another.
  corner: { position: 'absolute', right: 12, top: 12 + pictureSize - 24 },
})
