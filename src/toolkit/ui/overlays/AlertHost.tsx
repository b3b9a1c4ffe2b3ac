import { useEffect, useState } from 'react'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import type { AlertButton, AlertContent } from '@/core/signals/overlays'
import { holdScreen } from '../../back/unfinished'
import { frontKey, usePlaceOf } from '../../screens/front'
import { AlertBox } from './AlertBox'
import { hosted } from './hosted'
import { Overlay } from './Overlay'

const alerts = hosted<AlertContent & { screen: string }>()
let letScreenGo: (() => void) | undefined

/** It is about its screen, which therefore has to stay: over one below, a question would seem to be about that. */
function show(alert: AlertContent | null) {
  letScreenGo?.()
  const screen = frontKey()
  letScreenGo = alert ? holdScreen(screen) : undefined
  alerts.show(alert && { ...alert, screen })
}

/** Closes the alert before its button acts, since that may raise the next one. */
function press(button?: AlertButton) {
  show(null)
  try {
    button?.onClick?.()
  } catch (error) {
    console.error(error)
  }
}

const close = () => press(alerts.current()?.button.find(({ isWayOut }) => isWayOut))

listen(ListenerNames.ALERT.POP_ALERT, (alert) => {
  close()
  show(alert)
})

listen(ListenerNames.SESSION.BEGAN_ANEW, () => show(null))

/**
 * Shows the alerts that any code raises; a new one replaces the one before. It belongs to the screen in front, and waits while
 * another one is there. It goes with its screen: a form may be sent and closed while somebody is asked whether to leave it.
 */
export function AlertHost({ active = true }: { active?: boolean }) {
  const alert = alerts.useHost(active)
  // Still drawn while it fades out.
  const [last, setLast] = useState(alert)
  if (alert && alert !== last) setLast(alert)
  const place = usePlaceOf(last?.screen ?? '')
  const isOver = !!alert?.screen && place === 'closed'
  useEffect(() => {
    if (isOver) close()
  }, [isOver])

  return (
    <Overlay
      label={last?.title || 'Message'}
      visible={!!alert && place !== 'covered' && !isOver}
      onClose={close}
      dismissable={!!alert?.cancel}
    >
      {(progress) => last && <AlertBox alert={last} progress={progress} onPress={press} onClose={close} />}
    </Overlay>
  )
}
