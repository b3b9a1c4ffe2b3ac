import { KeyboardDoneBar } from '../keyboard/KeyboardDoneBar'
import { LoaderHost } from './LoaderHost'
import { AlertHost } from './AlertHost'
import { ToastHost } from './ToastHost'

interface Props {
  /** False while the modal closes. */
  active: boolean
  /** Height at the bottom that toasts must not cover. */
  bar?: number
}

/** Alerts, Done bar, loader and toasts for the inside of a modal. */
export const OverlayHosts = ({ active, bar = 0 }: Props) => (
  <>
    <AlertHost active={active} />
    <KeyboardDoneBar />
    <LoaderHost active={active} />
    <ToastHost active={active} bar={bar} />
  </>
)
