import { AppImages } from '@/toolkit/theme/images'
import type { Color } from '@/toolkit/theme/tokens'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import type { Card } from '../types'
import { brandOf } from './cardTexts'

const marks: Record<string, number> = {
  visa: AppImages.visa,
  mastercard: AppImages.mastercard,
  'american-express': AppImages.americanExpress,
  discover: AppImages.discover,
}

/** The brand's mark, or its name where there is no mark. */
export function BrandMark({ card, color }: { card: Card; color?: Color }) {
  const mark = marks[card.brand]
  return mark ? (
    <AppImage source={mark} fit="contain" bare style={{ width: 42, height: 26 }} />
  ) : (
    <Text variant="title" color={color}>
      {brandOf(card)}
    </Text>
  )
}
