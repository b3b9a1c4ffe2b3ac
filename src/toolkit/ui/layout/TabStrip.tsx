import { useRef, useState } from 'react'
import type { ScrollView } from 'react-native'
import { colors, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import type { ChoiceProps } from '../choices/choice'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Row } from './Box'
import { SidewaysScroll } from './SidewaysScroll'

/** Scrolling tabs under a header, with an arrow while more of them are out of sight. */
export function TabStrip<Value extends string>({ items, value: chosen, onChange }: ChoiceProps<Value>) {
  const scroller = useRef<ScrollView>(null)
  const [seen, setSeen] = useState({ width: 0, offset: 0 })
  const [width, setWidth] = useState(0)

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
        {items.map(({ label, value }) => {
          const isChosen = value === chosen
          return (
            <Touch
              key={value}
              accessibilityRole="tab"
              aria-selected={isChosen}
              label={label}
              onPress={() => onChange(value)}
              style={{
                height: touchSize,
                justifyContent: 'center',
                paddingHorizontal: 12,
                borderBottomWidth: 2,
                borderColor: isChosen ? colors.action : 'transparent',
              }}
            >
              <Text variant={isChosen ? 'title' : 'body'} color={isChosen ? 'text' : 'secondary'}>
                {label}
              </Text>
            </Touch>
          )
        })}
      </SidewaysScroll>
      {width - seen.width - seen.offset > 8 && (
        <Touch
          label="More tabs"
          tabIndex={-1}
          onPress={() => scroller.current?.scrollTo({ x: seen.offset + seen.width / 2 })}
          style={{
            position: 'absolute',
            right: 0,
            width: touchSize,
            height: touchSize,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: colors.surface,
            boxShadow: `-8px 0 12px ${colors.surface}`,
          }}
        >
          <Icon name="chevron-right" size={18} />
        </Touch>
      )}
    </Row>
  )
}
