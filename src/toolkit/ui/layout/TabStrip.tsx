import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, type LayoutRectangle, type ScrollViewInstance } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import type { Choice, ChoiceProps } from '../choices/choice'
import { CountPill } from '../text/CountPill'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Row } from './Box'
import { SidewaysScroll } from './SidewaysScroll'

interface Props<Value extends string> extends ChoiceProps<Value> {
  items: readonly (Choice<Value> & { icon?: IconName; count?: number })[]
  /** Inside a page the strip has a frame, and blue fills the chosen tab. */
  isFramed?: boolean
}

/** Scrolling tabs under a header, with an arrow on each side where more are out of sight. The chosen one comes into view. */
export function TabStrip<Value extends string>({ items, value: chosen, onChange, isFramed }: Props<Value>) {
  const scroller = useRef<ScrollViewInstance>(null)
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

  const [chosenText, chosenIcon] = isFramed ? (['white', 'white'] as const) : (['text', 'action'] as const)
  return (
    <Row ground="surface" style={isFramed ? styles.frame : styles.line}>
      <SidewaysScroll
        ref={scroller}
        role="tablist"
        contentContainerStyle={{ paddingHorizontal: isFramed ? 3 : 4 }}
        style={{ flexGrow: 1 }}
        onLayout={({ nativeEvent }) => setSeen({ ...seen, width: nativeEvent.layout.width })}
        onContentSizeChange={setWidth}
        onScroll={({ nativeEvent }) => setSeen({ ...seen, offset: nativeEvent.contentOffset.x })}
        // Phones drop what comes sooner, also the last word: an arrow would stay over the last tab.
        scrollEventThrottle={16}
      >
        {items.map(({ label, value, icon, count = 0 }) => {
          const isChosen = value === chosen
          return (
            <Touch
              key={value}
              accessibilityRole="tab"
              aria-selected={isChosen}
              label={count ? `${label}, ${count}` : label}
              onPress={() => onChange(value)}
              onLayout={({ nativeEvent }) => {
                places.current.set(value, nativeEvent.layout)
                if (isChosen) reveal()
              }}
              hitSlop={isFramed ? 4 : undefined}
              style={[
                styles.tab,
                isFramed ? styles.filledTab : styles.linedTab,
                isFramed && { minWidth: seen.width / framedTabs },
                isChosen && (isFramed ? styles.filled : styles.lined),
              ]}
            >
              {icon && <Icon name={icon} size={18} color={isChosen ? chosenIcon : 'secondary'} />}
              <Text
                variant={isChosen ? 'title' : 'body'}
                color={isChosen ? chosenText : isFramed ? 'text' : 'secondary'}
                lines={1}
              >
                {label}
              </Text>
              <CountPill count={count} onBlue={isFramed && isChosen} />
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

/** The last one that fits into a frame is cut, so that people see that there are more. */
const framedTabs = 5.2

const styles = StyleSheet.create({
  line: { borderBottomWidth: 1, borderColor: colors.hairline },
  frame: { borderWidth: 1, borderColor: colors.hairline, borderRadius: radii.card, overflow: 'hidden' },
  tab: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, paddingHorizontal: 12 },
  linedTab: { height: touchSize, borderBottomWidth: 2, borderColor: 'transparent' },
  lined: { borderColor: colors.action },
  filledTab: { height: 36, marginVertical: 3, borderRadius: radii.field },
  filled: { backgroundColor: colors.action },
})
