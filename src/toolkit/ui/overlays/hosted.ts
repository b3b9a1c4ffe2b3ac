import { useEffect, useState, useSyncExternalStore } from 'react'

/**
 * Something that any code can put over the app: a toast, an alert. Whatever stands below an open modal is out of reach,
 * so every modal holds a host of its own. The one mounted last shows the content, and the next one once that modal has
 * closed; nothing is lost in between.
 */
export function hosted<Content>() {
  let content: Content | null = null
  const hosts: symbol[] = []
  const watchers = new Set<() => void>()
  const tell = () => watchers.forEach((watcher) => watcher())
  const watch = (watcher: () => void) => {
    watchers.add(watcher)
    return () => void watchers.delete(watcher)
  }

  return {
    current: () => content,
    show(next: Content | null) {
      content = next
      tell()
    },
    /** Takes this content away, unless something newer stands in its place. */
    hide(shown: Content) {
      if (content === shown) this.show(null)
    },
    /** Makes the calling component a host; `active` is false while its modal closes. */
    useHost(active: boolean): Content | null {
      const [me] = useState(() => Symbol('host'))

      useEffect(() => {
        hosts.push(me)
        tell()
        return () => {
          hosts.splice(hosts.indexOf(me), 1)
          tell()
        }
      }, [me])

      return useSyncExternalStore(watch, () => (active && hosts.at(-1) === me ? content : null))
    },
    /** Whether anything is shown, for a component that `asks`. No other is drawn again for it. */
    useIsShown: (asks: boolean) => useSyncExternalStore(watch, () => asks && content !== null),
  }
}
