import type { PictureProps } from './PictureProps'

/** The browser loads, keeps and decodes pictures by itself. A library around that only delays the first ones. */
export function Picture({ source, fit = 'cover', label = '', onError, onSize }: PictureProps) {
  const address = String(source) // Here the app's own pictures have an address too.
  return (
    <img
      key={address} // A recycled row must not show its earlier picture while the new one loads.
      loading="lazy"
      src={address}
      alt={label}
      draggable={false}
      onError={onError}
      onLoad={
        onSize &&
        (({ currentTarget }) => onSize({ width: currentTarget.naturalWidth, height: currentTarget.naturalHeight }))
      }
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: fit, color: 'transparent' }}
    />
  )
}

export function preloadPictures(addresses: string[]) {
  for (const address of addresses) new Image().src = address
}
