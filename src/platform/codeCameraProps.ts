/**
 * Why there is no picture: the person has said no, and is asked again on the next try (`denied`) or only in the system's
 * settings (`blocked`); there is no camera; the browser gives it to secure addresses only; or it didn't start, or has
 * stopped.
 */
export type CameraProblem = 'denied' | 'blocked' | 'missing' | 'insecure' | 'failed'

export interface CodeCameraProps {
  /** Gets the text of a QR code, several times a second for as long as it is in sight. */
  onRead: (text: string) => void
  onProblem: (problem: CameraProblem) => void
}
