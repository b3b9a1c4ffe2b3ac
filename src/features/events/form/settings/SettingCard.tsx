import type { ReactNode } from 'react'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { useEventDraft } from '../eventFormSlice'
import type { EventSettings } from '../../rules/eventSettings'
import type { SettingsDraft } from '../types'

interface Props {
  title: string
  text: string
  /** What else there is to know. */
  note?: string
  /** The flag that the switch turns. */
  name: keyof EventSettings
  /** Other fields that change with it. */
  also?: (isOn: boolean) => Partial<SettingsDraft>
  children?: ReactNode
}

/** One switch of the settings, with what it means and what it turns on. */
export function SettingCard({ title, text, note, name, also, children }: Props) {
  const { draft, onChange } = useEventDraft()
  return (
    <Card gap={12}>
      <Switch
        isHeading
        label={title}
        help={text}
        value={draft[name]}
        onChange={(isOn) => onChange({ [name]: isOn, ...also?.(isOn) })}
      />
      {note && (
        <Row gap={6} align="start">
          <Icon name="help-circle" size={14} color="secondary" />
          <Text variant="note" color="secondary" style={{ flexShrink: 1 }}>
            {note}
          </Text>
        </Row>
      )}
      {children}
    </Card>
  )
}
