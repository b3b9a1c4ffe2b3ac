import { Component, useEffect, type ReactNode } from 'react'
import { Platform } from 'react-native'

interface Props {
  /** Takes the place of the children after a crash. `retry` draws them anew. */
  fallback: (retry: () => void) => ReactNode
  /** For what can't be left: if it crashes again at once, the boundary around this one takes over. */
  isLasting?: boolean
  children: ReactNode
}

/** Keeps an error that is thrown while drawing from taking the rest of the app with it. Every screen and overlay has one. */
export class CrashBoundary extends Component<Props> {
  override state: { crash?: { error: unknown }; isRetried: boolean } = { isRetried: false }

  static getDerivedStateFromError = (error: unknown) => ({ crash: { error } })

  override componentDidUpdate() {
    const { crash, isRetried } = this.state
    if (isRetried && !crash) this.setState({ isRetried: false })
  }

  override componentDidCatch(error: unknown) {
    // A release has no log. This way the browser, and the flows that watch it, still learn of the crash.
    if (Platform.OS === 'web') globalThis.reportError(error)
  }

  override render() {
    const { crash, isRetried } = this.state
    if (!crash) return this.props.children
    if (this.props.isLasting && isRetried) throw crash.error
    return this.props.fallback(() => this.setState({ crash: undefined, isRetried: true }))
  }
}

/** For what stands beside the screens and has no room for a message. After a crash it is gone for a moment, then starts anew. */
export const Restarting = ({ children }: { children: ReactNode }) => (
  <CrashBoundary fallback={(retry) => <Pause onEnd={retry} />}>{children}</CrashBoundary>
)

function Pause({ onEnd }: { onEnd: () => void }) {
  useEffect(() => {
    const timer = setTimeout(onEnd, 3000)
    return () => clearTimeout(timer)
  }, [onEnd])
  return null
}
