import type { FormProps } from './Form'

/**
 * Tells password managers which fields belong together, since covered screens stay in the page. What Enter does, a field says
 * itself.
 */
export const Form = ({ account, children }: FormProps) => (
  <form noValidate style={{ display: 'contents' }} onSubmit={(event) => event.preventDefault()}>
    {account && <input type="text" autoComplete="username" value={account} readOnly hidden />}
    {children}
  </form>
)
