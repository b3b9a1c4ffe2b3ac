import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View, type ViewInstance } from 'react-native'
import { shadows } from '../theme/tokens'
import { Row } from '../ui/layout/Box'
import { Spinner } from '../ui/states/Spinner'
import { Icon } from '../ui/text/Icon'
import type { PullToReloadProps } from './PullToReload'
import { watchPulls } from './watchPulls'

/** How far a pull must go to reload. */
const enough = 96
const size = 40
/** Where the disc rests while loading: 12 below the top. */
const rest = size + 12

/** Browsers have no such control: a disc follows the finger or the mouse, and spins while loading. */
export function PullToReload({ busy, onPull, offset = 0, children }: PullToReloadProps) {
  const area = useRef<ViewInstance>(null)
  const [distance, setDistance] = useState(0)

  const release = useEffectEvent((pulled: number) => {
    setDistance(0)
    if (pulled >= enough) onPull()
  })
  useEffect(
    () =>
      watchPulls(area.current as unknown as HTMLElement, { onMove: setDistance, onEnd: (pulled) => release(pulled) }),
    [],
  )

  // Beyond the point of release, the disc follows less and less.
  const progress = distance <= enough ? distance / enough : 1.5 - enough / distance / 2
  const top = (busy ? 1 : progress) * rest - size
  return (
    <View ref={area} style={styles.area}>
      {children}
      {(busy || distance > 0) && (
        <View style={[styles.track, { top: offset }]}>
          <Row justify="center" ground="surface" radius="full" style={[styles.disc, { top }]}>
            {busy ? (
              <Spinner />
            ) : (
              <View style={{ transform: [{ rotate: `${progress}turn` }] }}>
                <Icon name="reload" size={20} color={progress < 1 ? 'placeholder' : 'action'} />
              </View>
            )}
          </Row>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  track: { position: 'absolute', left: 0, right: 0, height: 3 * rest, overflow: 'hidden', pointerEvents: 'none' },
  disc: { alignSelf: 'center', width: size, height: size, ...shadows.dialog },
})
