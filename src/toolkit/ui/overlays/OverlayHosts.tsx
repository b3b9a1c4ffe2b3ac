import { KeyboardDoneBar } from '../keyboard/KeyboardDoneBar'
import { MyImageViewer } from '../media/MyImageViewer'
import { MyLoader } from './MyLoader'
import { MyPopUp } from './MyPopUp'
import { ToastHost } from './ToastHost'

/** Viewer, alerts, Done bar, loader and toasts for the inside of a modal. `active` is false while the modal closes. */
export const OverlayHosts = ({ active }: { active: boolean }) => (
  <>
    <MyImageViewer active={active} />
    <MyPopUp active={active} />
    <KeyboardDoneBar />
    <MyLoader active={active} />
    <ToastHost active={active} bar={0} />
  </>
)
