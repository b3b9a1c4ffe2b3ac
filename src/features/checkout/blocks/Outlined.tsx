import { colors } from '@/toolkit/theme/tokens'
import { Row, type BoxProps } from '@/toolkit/ui/layout/Box'

/** A row of the checkout inside a hairline, or inside a red line while something is missing there. */
export const Outlined = ({ hasError, ...box }: BoxProps & { hasError?: boolean }) => (
  <Row
    gap={8}
    padX={16}
    radius="card"
    {...box}
    style={{ minHeight: 48, borderWidth: 1, borderColor: hasError ? colors.error : colors.hairline }}
  />
)
