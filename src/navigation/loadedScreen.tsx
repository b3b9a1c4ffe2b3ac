import { useEffect, useState, type ComponentType } from 'react'
import { Column } from '@/toolkit/components/Box'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { StateNote } from '@/toolkit/components/StateNote'

/**
 * A screen whose code is loaded when it is first drawn, or before by `load`. React's own `lazy` would show it 300 ms
 * late however soon the code is there, and end the app where it can't be had.
 */
export function loadedScreen(getCode: () => Promise<{ default: ComponentType }>) {
  let loaded: ComponentType | null = null
  const load = async () => {
    try {
      loaded ??= (await getCode()).default
    } catch {
      // Offline. The screen says so and tries again.
    }
    return loaded
  }

  function Screen(props: object) {
    const [Content, setContent] = useState(() => loaded)
    const [isMissing, setMissing] = useState(false)
    useEffect(() => {
      if (Content || isMissing) return
      void load().then((found) => (found ? setContent(() => found) : setMissing(true)))
    }, [Content, isMissing])

    if (Content) return <Content {...props} />
    return (
      <Column fill ground="surface">
        {isMissing && <HeaderBar title="" />}
        {isMissing && <StateNote kind="offline" onRetry={() => setMissing(false)} />}
      </Column>
    )
  }
  return { Screen, load }
}
