import { MyImageViewer } from '../media/MyImageViewer'
import { MyLoader } from './MyLoader'
import { MyPopUp } from './MyPopUp'
import { ToastHost } from './ToastHost'

/** Viewer, alerts, loader and toasts for the inside of a modal. `active` is false while the modal closes. */
export const OverlayHosts = ({ active }: { active: boolean }) => (
  <>
    <MyImageViewer active={active} />
    <MyPopUp active={active} />
    <MyLoader active={active} />
    <ToastHost active={active} bar={0} />
  </>
)
