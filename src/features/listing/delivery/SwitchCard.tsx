import type { ReactNode } from 'react'
import { Switch } from '@/toolkit/ui/choices/Switch'
import type { ToggleProps } from '@/toolkit/ui/choices/Toggle'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'

interface Props extends ToggleProps {
  help?: string
  /** Stands under the title, also while the switch is off. */
  link?: ReactNode
  /** Shown while the switch is on. */
  children?: ReactNode
}

/** Something that a listing may offer. */
export const SwitchCard = ({ link, children, ...toggle }: Props) => (
  <Card padY={6}>
    <Switch {...toggle} isHeading />
    {link && (
      <Column align="start" style={{ paddingBottom: 8 }}>
        {link}
      </Column>
    )}
    {toggle.value && children && (
      <Column gap={12} padY={6}>
        <Divider />
        {children}
      </Column>
    )}
  </Card>
)
