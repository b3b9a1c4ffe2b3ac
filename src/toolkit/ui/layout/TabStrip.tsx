import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { LayoutRectangle, ScrollView } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import type { Choice, ChoiceProps } from '../choices/choice'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Row } from './Box'
import { SidewaysScroll } from './SidewaysScroll'

interface Props<Value extends string> extends ChoiceProps<Value> {
  items: readonly (Choice<Value> & { icon?: IconName })[]
}

/** Scrolling tabs under a header, with an arrow on each side where more are out of sight. The chosen one comes into view. */
export function TabStrip<Value extends string>({ items, value: chosen, onChange }: Props<Value>) {
  const scroller = useRef<ScrollView>(null)
  const places = useRef(new Map<Value, LayoutRectangle>())
  const [seen, setSeen] = useState({ width: 0, offset: 0 })
  const [width, setWidth] = useState(0)

  const reveal = () => {
    const place = places.current.get(chosen)
    if (!place || !seen.width) return
    const isInSight =
      place.x >= seen.offset + (seen.offset > 0 ? touchSize : 0) &&
      place.x + place.width <= seen.offset + seen.width - touchSize
    if (!isInSight) scroller.current?.scrollTo({ x: place.x - (seen.width - place.width) / 2 })
  }
  /** By a share of what is in sight. */
  const scrollBy = (share: number) => scroller.current?.scrollTo({ x: seen.offset + seen.width * share })

  const revealNow = useEffectEvent(reveal)
  useEffect(() => revealNow(), [chosen, seen.width, width])

  return (
    <Row ground="surface" style={{ borderBottomWidth: 1, borderColor: colors.hairline }}>
      <SidewaysScroll
        ref={scroller}
        role="tablist"
        contentContainerStyle={{ paddingHorizontal: 4 }}
        onLayout={({ nativeEvent }) => setSeen({ ...seen, width: nativeEvent.layout.width })}
        onContentSizeChange={setWidth}
        onScroll={({ nativeEvent }) => setSeen({ ...seen, offset: nativeEvent.contentOffset.x })}
        scrollEventThrottle={100}
      >
        {items.map(({ label, value, icon }) => {
          const isChosen = value === chosen
          return (
            <Touch
              key={value}
              accessibilityRole="tab"
              aria-selected={isChosen}
              label={label}
              onPress={() => onChange(value)}
              onLayout={({ nativeEvent }) => {
                places.current.set(value, nativeEvent.layout)
                if (isChosen) reveal()
              }}
              style={{
                flexDirection: 'row',
                alignItems: 'center',
                gap: 6,
                height: touchSize,
                paddingHorizontal: 12,
                borderBottomWidth: 2,
                borderColor: isChosen ? colors.action : 'transparent',
              }}
            >
              {icon && <Icon name={icon} size={18} color={isChosen ? 'action' : 'secondary'} />}
              <Text variant={isChosen ? 'title' : 'body'} color={isChosen ? 'text' : 'secondary'}>
                {label}
              </Text>
            </Touch>
          )
        })}
      </SidewaysScroll>
      {seen.offset > 8 && <Arrow side="left" onPress={() => scrollBy(-1 / 2)} />}
      {width - seen.width - seen.offset > 8 && <Arrow side="right" onPress={() => scrollBy(1 / 2)} />}
    </Row>
  )
}

/** Only for a pointer: the keyboard reaches each tab by itself. */
const Arrow = ({ side, onPress }: { side: 'left' | 'right'; onPress: () => void }) => (
  <Touch
    label={side === 'left' ? 'Earlier tabs' : 'More tabs'}
    tabIndex={-1}
    onPress={onPress}
    style={{
      position: 'absolute',
      [side]: 0,
      width: touchSize,
      height: touchSize,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.surface,
      boxShadow: `${side === 'left' ? 8 : -8}px 0 12px ${colors.surface}`,
    }}
  >
    <Icon name={`chevron-${side}`} size={18} />
  </Touch>
)
