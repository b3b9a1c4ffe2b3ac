import { today } from '@/toolkit/rules/dates'
import { plainNumerals } from '@/toolkit/rules/plainNumerals'
import { asTyped, ValidateInputNumber } from '@/toolkit/rules/validators'
import { DateField } from '@/toolkit/ui/fields/DateField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { longestAccountName } from './rules/bankForm'
import type { useBankForm } from './useBankForm'

/** Their keyboard is the ordinary one, which may type Arabic digits. */
const keepNumber = asTyped((text) => ValidateInputNumber(plainNumerals(text ?? '')))

/** The fields of a bank account. Its screen gives `form.submit` to a button. */
export const BankForm = ({ form: { field, submit } }: { form: ReturnType<typeof useBankForm> }) => (
  <>
    <TextField
      label="Account Holder Name"
      autoComplete="name"
      maxLength={longestAccountName}
      {...field('account_holder_name')}
    />
    <TextField label="Account Number" filter={keepNumber} {...field('account_number')} />
    <TextField label="Routing Number" filter={keepNumber} {...field('routing_number')} />
    <DateField
      mode="date"
      label="Date of Birth"
      pattern="DD/MMM/YYYY"
      max={today()}
      onSubmit={submit}
      {...field('birth_date')}
    />
  </>
)
