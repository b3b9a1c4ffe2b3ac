import type { ReactNode } from 'react'
import type { IconName } from '@/toolkit/theme/icons'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  icon: IconName
  title: string
  text?: string
  onPress?: () => void
  /** Leaves out the line below it. */
  isLast?: boolean
  /** Below the texts. */
  children?: ReactNode
}

const box = 40

/** A fact of an event, beside its mark. Only one that can be pressed has a chevron. */
export function FactRow({ icon, title, text, onPress, isLast, children }: Props) {
  const row = (
    <Row gap={12} padY={10}>
      <Row justify="center" ground="page" radius="field" style={{ width: box, height: box, alignSelf: 'flex-start' }}>
        <Icon name={icon} size={20} />
      </Row>
      <Column fill>
        {title ? <Text variant="title">{title}</Text> : null}
        {text ? (
          <Text variant="note" color="secondary">
            {text}
          </Text>
        ) : null}
        {children}
      </Column>
      {onPress && <Icon name="chevron-right" size={18} color="placeholder" />}
    </Row>
  )
  return (
    <>
      {onPress ? (
        <Touch label={text ? `${title}, ${text}` : title} onPress={onPress}>
          {row}
        </Touch>
      ) : (
        row
      )}
      {!isLast && <Divider inset={box + 12} />}
    </>
  )
}
