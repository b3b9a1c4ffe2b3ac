import { KeyboardDoneBar } from '../keyboard/KeyboardDoneBar'
import { MyLoader } from './MyLoader'
import { MyPopUp } from './MyPopUp'
import { ToastHost } from './ToastHost'

interface Props {
  /** False while the modal closes. */
  active: boolean
  /** The modal is a whole page. Its toasts leave room for a bar of buttons, as those of a screen do. */
  isPage?: boolean
}

/** Alerts, Done bar, loader and toasts for the inside of a modal. */
export const OverlayHosts = ({ active, isPage }: Props) => (
  <>
    <MyPopUp active={active} />
    <KeyboardDoneBar />
    <MyLoader active={active} />
    <ToastHost active={active} bar={isPage ? undefined : 0} />
  </>
)
