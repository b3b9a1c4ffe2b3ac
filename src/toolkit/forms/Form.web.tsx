import type { SubmitEvent } from 'react'
import type { FormProps } from './Form'

const controls = 'input:not([readonly]), textarea, button:not([type=submit]), [tabindex="0"]'

/** Enter in the last field presses the button after it, if that is the only one. */
function pressButton(event: SubmitEvent<HTMLFormElement>) {
  event.preventDefault()
  // A dialog within a form is a form of its own.
  event.stopPropagation()
  const all = [...event.currentTarget.querySelectorAll<HTMLElement>(controls)]
  const [next, ...others] = all.slice(all.indexOf(document.activeElement as HTMLElement) + 1)
  if (next?.matches('button') && !others.length) next.click()
}

/** Also tells password managers which fields belong together, since covered screens stay in the page. */
export const Form = ({ account, children }: FormProps) => (
  <form style={{ display: 'contents' }} onSubmit={pressButton}>
    <button type="submit" hidden />
    {account && <input type="text" autoComplete="username" value={account} readOnly hidden />}
    {children}
  </form>
)
