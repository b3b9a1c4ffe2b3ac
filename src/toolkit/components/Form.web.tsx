import type { FormProps } from './Form'

/** Password managers see by this which fields belong together: screens that lie below have fields of their own. */
export const Form = ({ account, children }: FormProps) => (
  <form style={{ display: 'contents' }} onSubmit={(event) => event.preventDefault()}>
    {account && <input type="text" autoComplete="username" value={account} readOnly hidden />}
    {children}
  </form>
)
