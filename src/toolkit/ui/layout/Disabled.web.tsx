import type { DisabledProps } from './Disabled'

/** `inert` also keeps the keyboard out. */
export const Disabled = ({ when, children }: DisabledProps) => (
  <div inert={when} style={{ display: 'flex', flexDirection: 'column', opacity: when ? 0.4 : 1 }}>
    {children}
  </div>
)
