import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { CodeField } from '@/toolkit/ui/fields/CodeField'
import { codeLength } from '../rules'
import type { useCodeForm } from './useCodeForm'

/** Takes a code, which is sent with its last digit. The button sends one again that got no answer. */
export const CodeEntry = ({ field, values, isBusy, submit }: ReturnType<typeof useCodeForm>) => (
  <>
    <CodeField autoFocus length={codeLength} {...field('code')} onSubmit={submit} />
    <AppButton label="Verify Now" busy={isBusy} disabled={values.code.length < codeLength} onPress={submit} />
  </>
)
