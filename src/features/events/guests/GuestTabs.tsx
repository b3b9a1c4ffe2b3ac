import { colors, radii, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import type { ChoiceProps } from '@/toolkit/ui/choices/choice'
import { SidewaysScroll } from '@/toolkit/ui/layout/SidewaysScroll'
import { CountPill } from '@/toolkit/ui/text/CountPill'
import { Text } from '@/toolkit/ui/text/Text'

interface Props<Tab extends string> extends ChoiceProps<Tab> {
  counts: Partial<Record<Tab, number>>
}

/** The lists around an event: more than fit side by side, some of them with a count. */
export const GuestTabs = <Tab extends string>({ items, value: chosen, onChange, counts }: Props<Tab>) => (
  <SidewaysScroll role="tablist" contentContainerStyle={{ gap: 8, paddingHorizontal: 10 }}>
    {items.map(({ label, value }) => {
      const isChosen = value === chosen
      const count = counts[value] ?? 0
      return (
        <Touch
          key={value}
          accessibilityRole="tab"
          aria-selected={isChosen}
          label={count ? `${label}, ${count}` : label}
          onPress={() => onChange(value)}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 6,
            height: touchSize,
            paddingHorizontal: 12,
            borderRadius: radii.field,
            backgroundColor: isChosen ? colors.action : colors.surface,
          }}
        >
          <Text variant="title" color={isChosen ? 'white' : 'text'}>
            {label}
          </Text>
          <CountPill count={count} onBlue={isChosen} />
        </Touch>
      )
    })}
  </SidewaysScroll>
)
