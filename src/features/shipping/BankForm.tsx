import { today } from '@/toolkit/rules/dates'
import { asTyped, ValidateInputNumber } from '@/toolkit/rules/validators'
import { DateField } from '@/toolkit/ui/fields/DateField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { longestAccountName } from './rules/bankForm'
import type { useBankForm } from './useBankForm'

/** The fields of a bank account. Its screen gives `form.submit` to a button. */
export const BankForm = ({ form: { field, submit } }: { form: ReturnType<typeof useBankForm> }) => (
  <>
    <TextField
      label="Account Holder Name"
      autoComplete="name"
      maxLength={longestAccountName}
      {...field('account_holder_name')}
    />
    <TextField
      label="Account Number"
      keyboardType="number-pad"
      filter={asTyped(ValidateInputNumber)}
      {...field('account_number')}
    />
    <TextField
      label="Routing Number"
      keyboardType="number-pad"
      filter={asTyped(ValidateInputNumber)}
      {...field('routing_number')}
    />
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
