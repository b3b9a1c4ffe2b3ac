import { useState } from 'react'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import type { AlertContent } from '@/core/signals/overlays'
import { AlertBox } from './AlertBox'
import { hosted } from './hosted'
import { Overlay } from './Overlay'

const alerts = hosted<AlertContent>()

const show = (alert: AlertContent) => alerts.show(alert)
listen(ListenerNames.MyPopUpListener.POP_ALERT, show)
listen(ListenerNames.ModalPopUpListener.MODAL_POP_ALERT, show)

/** Shows the alerts that any code raises; a new one replaces the one before. Back closes it without choosing. */
export function MyPopUp({ active = true }: { active?: boolean }) {
  const alert = alerts.useHost(active)
  // Still drawn while it fades out.
  const [last, setLast] = useState(alert)
  if (alert && alert !== last) setLast(alert)

  // Hides this alert only: a button may have raised the next one.
  const close = () => alert && alerts.hide(alert)
  return (
    <Overlay label={last?.title || 'Message'} visible={!!alert} onClose={close} dismissable={!!alert?.cancel}>
      {(progress) => last && <AlertBox alert={last} progress={progress} onClose={close} />}
    </Overlay>
  )
}
