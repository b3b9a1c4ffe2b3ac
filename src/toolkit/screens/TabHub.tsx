import { useFocusEffect } from '@react-navigation/native'
import { Fragment, useCallback, useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import { PanResponder, Platform, StyleSheet } from 'react-native'
import { BelowClock } from '../lists/BelowClock'
import type { ListProps } from '../lists/List'
import { SlidingHeader } from '../lists/SlidingHeader'
import { useSlidingHeader } from '../lists/useSlidingHeader'
import type { IconName } from '../theme/icons'
import { colors, edge, radii, touchSize } from '../theme/tokens'
import { Touch } from '../ui/buttons/Touch'
import { Column, Row } from '../ui/layout/Box'
import { Kept } from '../ui/layout/Kept'
import { TabRow } from '../ui/layout/TabRow'
import { Icon } from '../ui/text/Icon'
import { Text } from '../ui/text/Text'

/** What a page hands on to its `List`, so that the header block can slide away over it. */
export type HubScrolling = Pick<ListProps<object>, 'topInset' | 'onScroll'>

export interface HubTab {
  label: string
  /** Stands in a ring above the label, on all tabs of a hub or on none. Such tabs show no badge. */
  icon?: IconName
  badge?: number
  /** Stand under the tabs while this one is shown, such as its filters. */
  controls?: ReactNode
  /** Names what the page lists, such as its filter. Other content starts at the top. */
  content?: string
  /** Called when this tab takes the place of another. */
  onChoose?: () => void
  /** Begins with the first visit to the tab, and then stays. Requests in it are sent while it is shown. */
  page: (scrolling: HubScrolling) => ReactNode
}

interface Props {
  /** The route's. Its `jumpTo` names a tab by its index, which is shown whenever the screen comes to the front. */
  params?: { jumpTo?: number }
  /** Gets the index of the shown tab. */
  header: (shown: number) => ReactNode
  tabs: [HubTab, ...HubTab[]]
  /** Header, tabs and controls slide away while the user scrolls down, and return when they scroll up. */
  slides?: boolean
  /** A sideways swipe over the page shows the tab beside it. */
  swipes?: boolean
}

/** A screen that holds several pages under one header. */
export function TabHub({ params, header, tabs, slides, swipes }: Props) {
  const [chosen, choose] = useState(params?.jumpTo ?? 0)
  useFocusEffect(
    useCallback(() => {
      if (params?.jumpTo !== undefined) choose(params.jumpTo)
    }, [params]),
  )
  const shown = tabs[chosen] ? chosen : 0
  const { controls, content, onChoose } = tabs[chosen] ?? tabs[0]
  const last = tabs.length - 1
  const swiping = onSideSwipe((step) => choose((index) => Math.min(Math.max(index + step, 0), last)))

  const before = useRef(shown)
  useEffect(() => {
    if (before.current !== shown) onChoose?.()
    before.current = shown
  })

  const block = useSlidingHeader(0)
  const pageKey = `${shown} ${content}`
  const showBlock = useEffectEvent(() => block.show())
  useEffect(() => showBlock(), [pageKey])

  const Screen = slides ? BelowClock : Column
  return (
    <Screen fill ground="surface">
      <SlidingHeader header={block} style={!slides && styles.fixed}>
        {header(shown)}
        <Column gap={10} padY={10}>
          {tabs[0].icon ? (
            <Row role="tablist" padX={edge}>
              {tabs.map(({ label, icon }, index) => (
                <RingTab
                  key={label}
                  icon={icon}
                  label={label}
                  isShown={index === shown}
                  onPress={() => choose(index)}
                />
              ))}
            </Row>
          ) : (
            <TabRow
              items={tabs.map(({ label, badge }, index) => ({ label, badge, value: String(index) }))}
              value={String(shown)}
              onChange={(index) => choose(Number(index))}
            />
          )}
          {controls}
        </Column>
      </SlidingHeader>
      <Column fill {...(swipes && swiping)} style={swipes && Platform.OS === 'web' && styles.swiped}>
        {tabs.map(({ label, content, page }, index) => (
          <Kept key={label} visible={index === shown} startsLate>
            <Fragment key={content}>
              {slides
                ? block.height > 0 &&
                  page({ topInset: block.height, onScroll: index === shown ? block.onScroll : undefined })
                : page({})}
            </Fragment>
          </Kept>
        ))}
      </Column>
    </Screen>
  )
}

/** A swipe to the left is a step of 1. What scrolls under the finger keeps the gesture. */
function onSideSwipe(move: (step: 1 | -1) => void) {
  return PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > Math.max(16, 2 * Math.abs(dy)),
    onPanResponderRelease: (_, { dx }) => {
      if (Math.abs(dx) > 48) move(dx < 0 ? 1 : -1)
    },
  }).panHandlers
}

interface RingTabProps extends Pick<HubTab, 'label' | 'icon'> {
  isShown: boolean
  onPress: () => void
}

const RingTab = ({ icon, label, isShown, onPress }: RingTabProps) => (
  <Touch accessibilityRole="tab" aria-selected={isShown} label={label} onPress={onPress} style={styles.ringTab}>
    <Row justify="center" style={[styles.ring, isShown && { borderColor: colors.action }]}>
      {icon && <Icon name={icon} size={20} color={isShown ? 'action' : 'secondary'} />}
    </Row>
    <Text variant="label" color={isShown ? 'action' : 'text'} lines={1}>
      {label}
    </Text>
  </Touch>
)

const styles = StyleSheet.create({
  fixed: { position: 'relative', marginTop: 0 },
  // Otherwise a browser takes a sideways move for its own, and reports only its beginning.
  swiped: { touchAction: 'pan-y' } as object,
  ringTab: { flexGrow: 1, alignItems: 'center', gap: 4 },
  ring: {
    width: touchSize,
    height: touchSize,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radii.full,
  },
})
