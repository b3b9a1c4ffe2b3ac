import { KeyboardDoneBar } from '../keyboard/KeyboardDoneBar'
import { MyLoader } from './MyLoader'
import { MyPopUp } from './MyPopUp'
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
    <MyPopUp active={active} />
    <KeyboardDoneBar />
    <MyLoader active={active} />
    <ToastHost active={active} bar={bar} />
  </>
)
