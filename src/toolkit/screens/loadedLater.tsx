import { useEffect, useRef, useState, type ComponentType, type ReactNode } from 'react'
import { whenConnected } from '@/core/api/whenConnected'

/**
 * A component whose code is loaded when it is first shown, or earlier by `load`. Unlike React's `lazy`, it doesn't hold back
 * code that arrives quickly, and a failure is not final: `standIn` is drawn while the code is on its way, and gets a `retry`
 * if it didn't arrive. It also tries again by itself when the connection returns.
 */
export function loadedLater<Props extends object>(
  getCode: () => Promise<{ default: ComponentType<Props> }>,
  standIn: (retry?: () => void) => ReactNode,
) {
  let loaded: ComponentType<Props> | null = null
  const load = async () => {
    try {
      loaded ??= (await getCode()).default
    } catch (error) {
      console.error(error)
    }
    return loaded
  }

  function Loaded(props: Props) {
    const [Content, setContent] = useState(() => loaded)
    const [isMissing, setMissing] = useState(false)
    const retries = useRef(0)
    useEffect(() => {
      if (Content) return
      if (isMissing) return whenConnected(() => setMissing(false), retries.current++)
      void load().then((found) => (found ? setContent(() => found) : setMissing(true)))
    }, [Content, isMissing])

    if (Content) return <Content {...props} />
    return standIn(isMissing ? () => setMissing(false) : undefined)
  }
  return Object.assign(Loaded, { load })
}
