export interface PictureProps {
  /** A picture of the app's own, or an address. */
  source: number | string
  fit?: 'cover' | 'contain'
  /** What screen readers say; a picture without one is decoration. */
  label?: string
  onError?: () => void
  /** Hears its own size once it has loaded. */
  onSize?: (size: { width: number; height: number }) => void
}
