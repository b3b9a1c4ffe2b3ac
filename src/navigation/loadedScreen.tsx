import { useEffect, useState, type ComponentType } from 'react'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { StateNote } from '@/toolkit/ui/states/StateNote'

/**
 * A screen whose code is loaded when it is first shown, or earlier by `load`. Unlike React's `lazy`, it doesn't hold back
 * code that arrives quickly, and offers a retry if loading fails.
 */
export function loadedScreen(getCode: () => Promise<{ default: ComponentType }>) {
  let loaded: ComponentType | null = null
  const load = async () => {
    try {
      loaded ??= (await getCode()).default
    } catch {
      // `Screen` shows that the app is offline and offers a retry.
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
